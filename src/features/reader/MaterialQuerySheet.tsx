import type { StudyMaterial } from '../../api/shapes/books';

interface MaterialQuerySheetProps {
  visible: boolean;
  onClose: () => void;
  material: StudyMaterial;
}

/** Sends a question about the material, and shows the earlier ones with their answers. */
export function MaterialQuerySheet(_props: MaterialQuerySheetProps) {
  return null;
}
