import type { StudyBlock } from '../../../../api/shapes/blocks';
import { post } from './page';

export function shareCard(_block: StudyBlock, request: number): void {
  post({ type: 'shareImage', dataUrl: null, request });
}
