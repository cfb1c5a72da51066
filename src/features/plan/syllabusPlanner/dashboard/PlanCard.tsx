import type { ReactNode } from 'react';
import { SurfaceCard } from '../../../../ui/SurfaceCard';
import { withAlpha } from '../../../../ui/theme';

interface PlanCardProps {
  /** Of its border: what the card warns of or offers. */
  tint?: string;
  /** On a light shade of the tint, too. */
  isTinted?: boolean;
  children: ReactNode;
}

export const PlanCard = ({ tint, isTinted = false, children }: PlanCardProps) => (
  <SurfaceCard
    // A shadow would show through the shade.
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
