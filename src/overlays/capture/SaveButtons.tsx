/*
 * Draws one row of buttons from a fixed list, chosen by whether a task is edited or something new
 * is created. A press hands the button's kind to `onSave`; the component itself saves nothing and
 * holds no state.
 */
import { Text, View } from 'react-native';
import { featherIcon, StickyNote, type IconComponent } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { tints, useFill } from '../../ui/theme';
import type { CaptureMode } from './QuickCaptureSheet';

interface SaveButton {
  /**
   * Missing for 'Save Changes': `onSave` then gets undefined, and the caller has to know that it
   * is editing.
   */
  kind?: CaptureMode;
  /**
   * Also serves as the React key, so it must be unique within its list.
   */
  label: string;
  icon: IconComponent;
  tint: string;
  /**
   * The colour of icon and text. It is fixed per button, while the tint passes through `fillOf`
   * first.
   */
  ink: string;
}

const creating: SaveButton[] = [
  {
    kind: 'todo',
    label: 'Add Task',
    icon: featherIcon('plus'),
    tint: tints.indigo,
    ink: '#ffffff',
  },
  { kind: 'note', label: 'Add Note', icon: featherIcon('plus'), tint: '#059669', ink: '#ffffff' },
  { kind: 'sticky', label: 'Sticky', icon: StickyNote, tint: '#fcd34d', ink: '#451a03' },
];
const editing: SaveButton[] = [
  { label: 'Save Changes', icon: featherIcon('save'), tint: tints.indigo, ink: '#ffffff' },
];

interface SaveButtonsProps {
  isEditing: boolean;
  /** A save is in flight. */
  isBusy: boolean;
  /**
   * Separate from `isBusy`, and applied to all the buttons of the row alike.
   */
  isDisabled: boolean;
  onSave: (kind?: CaptureMode) => void;
}

/** The buttons below the form, outside its scrolled part. */
export function SaveButtons({ isEditing, isBusy, isDisabled, onSave }: SaveButtonsProps) {
  const fillOf = useFill();
  return (
    <View className="flex-row flex-wrap justify-end gap-1.5 border-t border-border px-2.5 py-2.5">
      {(isEditing ? editing : creating).map(({ kind, label, icon: ButtonIcon, tint, ink }) => (
        <Tappable
          key={label}
          label={label}
          busy={isBusy}
          disabled={isDisabled}
          className="min-h-11 flex-row items-center gap-1 rounded-lg px-2 active:opacity-80 disabled:opacity-50"
          style={{ backgroundColor: fillOf(tint) }}
          onPress={() => onSave(kind)}
        >
          <ButtonIcon size={14} color={ink} />
          <Text className="text-[13px]/6 font-bold" style={{ color: ink }}>
            {label}
          </Text>
        </Tappable>
      ))}
    </View>
  );
}
