import { useAfterFirstPaint } from '../core/useAfterFirstPaint';
import { AudioPlayerBar } from '../overlays/narration/AudioPlayerBar';
import { QuickCaptureButton } from '../overlays/capture/QuickCaptureButton';
import { StudyDock } from '../overlays/dock/StudyDock';
import { OverlayBoundary } from './OverlayBoundary';

/** What floats above every screen. The first screen is drawn before their modules run. */
export function Overlays() {
  if (!useAfterFirstPaint()) return null;
  return (
    <>
      <OverlayBoundary>
        <QuickCaptureButton />
      </OverlayBoundary>
      <OverlayBoundary>
        <StudyDock />
      </OverlayBoundary>
      <OverlayBoundary>
        <AudioPlayerBar />
      </OverlayBoundary>
    </>
  );
}
