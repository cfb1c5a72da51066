import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import { useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { GameIcon } from './GameIcon';
import { CHALLENGE_CODE_LENGTH, normalizeChallengeCode } from './rules/challenges';

/** The field for a friend's challenge code. */
export function ChallengeCodeCard() {
  const navigation = useNavigation();
  const { accent } = useThemeColors();
  const [text, setText] = useState('');
  const [error, setError] = useState('');

  function change(typed: string) {
    setText(typed);
    setError('');
  }

  function open() {
    const code = normalizeChallengeCode(text);
    if (code) {
      change('');
      navigation.navigate('ArenaChallenge', { code });
    } else {
      setError(`Challenge codes are ${CHALLENGE_CODE_LENGTH} characters — check and try again.`);
    }
  }

  return (
    <SurfaceCard level="sm" className="gap-2 p-3">
      <View className="flex-row items-center gap-2">
        <GameIcon name="Swords" size={18} color={accent} />
        <Text accessibilityRole="header" className="shrink text-base/6 font-bold text-text-strong">
          Got a challenge code?
        </Text>
      </View>
      <Text className="text-sm/5 text-secondary">
        Play the same questions a friend played, and see who scores higher.
      </Text>
      <View className="flex-row items-start gap-2">
        <View className="flex-1">
          <TextField
            accessibilityLabel="Challenge code"
            placeholder="7K3PQM"
            value={text}
            error={error || undefined}
            autoCapitalize="characters"
            autoCorrect={false}
            returnKeyType="go"
            style={{ letterSpacing: 3 }}
            onChangeText={change}
            onSubmitEditing={open}
          />
        </View>
        {/* Centred on the field, which is taller by its border. */}
        <View className="py-px">
          <WideButton isFilled label="Open" disabled={!text.trim()} onPress={open} />
        </View>
      </View>
    </SurfaceCard>
  );
}
