import type { ReactNode } from 'react';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { withAlpha } from '../../../../ui/theme';

interface PlanCardProps {
  /** The colour of the border, for cards with a warning or an offer. */
  tint?: string;
  /** Also gives the card a light background in that colour. */
  isTinted?: boolean;
  children: ReactNode;
}

export const PlanCard = ({ tint, isTinted = false, children }: PlanCardProps) => (
  <SurfaceCard
    // A shadow would show through the translucent background.
    level={isTinted ? 'flat' : 'md'}
    className="gap-2 p-3"
    style={
      tint && {
        borderColor: withAlpha(tint, '66'),
        ...(isTinted && { backgroundColor: withAlpha(tint, '14') }),
      }
    }
  >
    {children}
  </SurfaceCard>
);
