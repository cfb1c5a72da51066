/*
 * An empty modal that passes the system's request to close to onClose.
 */
import { Modal } from 'react-native';

export function ExamSwitchModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  return <Modal visible={visible} onRequestClose={onClose} />;
}
