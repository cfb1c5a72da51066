interface QuestionNavButtonProps {
  direction: 'next' | 'prev';
  onPress: () => void;
  disabled: boolean;
  label?: string;
  compact?: boolean;
}

export function QuestionNavButton(_: QuestionNavButtonProps) {
  return null;
}
