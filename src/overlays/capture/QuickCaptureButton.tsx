import { useState } from 'react';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { Draggable, DragHandle } from '../../ui/Draggable';
import { Icon } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { tints, useIsDark } from '../../ui/theme';
import { BUTTON_SIZE as SIZE, useButtonsBottom } from '../floatingBottom';
import { QuickCaptureSheet } from './QuickCaptureSheet';

const RIGHT = 16;

/** Floats above every screen, can be dragged away, and opens an empty sheet. */
export function QuickCaptureButton() {
  const isDark = useIsDark();
  const [isOpen, setOpen] = useState(false);
  // What a guest wanted to save is shown again after the sign-in.
  const [opensAfterSignIn, setOpensAfterSignIn] = useState(false);
  const isSignedIn = useCurrentUser() !== null;
  if (opensAfterSignIn && (isOpen || isSignedIn)) {
    setOpensAfterSignIn(false);
    setOpen(true);
  }

  const bottom = useButtonsBottom();
  const farthest = { x: RIGHT + SIZE / 2, y: bottom + SIZE / 2 };

  return (
    <>
      <Draggable
        first={{ x: 0, y: 0 }}
        // At least half of the button stays on the screen, so that it can be dragged back.
        within={({ x, y }, { width, height }) => ({
          x: Math.min(Math.max(x, farthest.x - width), farthest.x),
          y: Math.min(Math.max(y, farthest.y - height), farthest.y),
        })}
        style={{
          position: 'absolute',
          right: RIGHT,
          bottom,
          width: SIZE,
          height: SIZE,
          borderRadius: SIZE / 2,
          borderWidth: 1.5,
          borderColor: tints.indigo,
          backgroundColor: isDark ? '#000000' : '#ffffff',
          shadowColor: tints.indigo,
          shadowOffset: { width: 0, height: 4 },
          shadowOpacity: 0.35,
          shadowRadius: 12,
          zIndex: 220,
          // Android stacks by elevation: above the dock, below the player.
          elevation: 8,
        }}
      >
        <DragHandle className="flex-1">
          <Tappable
            label="Quick capture"
            className="flex-1 items-center justify-center rounded-full active:opacity-60"
            onPress={() => setOpen(true)}
          >
            <Icon name="search" size={20} color={tints.indigo} />
          </Tappable>
        </DragHandle>
      </Draggable>
      <QuickCaptureSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        onSignIn={() => setOpensAfterSignIn(true)}
      />
    </>
  );
}
