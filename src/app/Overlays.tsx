import { useAfterFirstPaint } from '../core/useAfterFirstPaint';
import { AudioPlayerBar } from '../overlays/narration/AudioPlayerBar';
import { QuickCaptureButton } from '../overlays/capture/QuickCaptureButton';
import { StudyDock } from '../overlays/dock/StudyDock';
import { OverlayBoundary } from './OverlayBoundary';

/** Everything that floats above the screens. Its modules run only after the first paint. */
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
