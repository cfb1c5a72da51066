/*
 * Draws a study aid in the common card frame: a badge for its kind, its title, a body that depends
 * on the kind, and the folded chapter panel. The kind is looked up twice, once for the badge and
 * once for the body. Both lookups treat an unknown kind as a mnemonic, so they have to be changed
 * together.
 */
import { Text, View } from 'react-native';
import { sized, Well } from '../../../../components/study/blockParts';
import { StudyBlockView } from '../../../../components/study/StudyBlockView';
import { displayText } from '../../../../core/displayText';
import { listOf } from '../../../../core/fields';
import { Brain, featherIcon, type IconComponent } from '../../../../ui/icons';
import { tints } from '../../../../ui/theme';
import type { CardProps } from './cardProps';
import { ChapterContextPanel } from './ChapterContextPanel';
import { FeedCardShell, KindBadge } from './FeedCardShell';

type Aid = CardProps<'aid'>['item']['payload'];

/**
 * The `Record` type makes the compiler ask for an entry here when a kind is added to the payload's
 * type.
 */
const KINDS: Record<Aid['kind'], { label: string; icon: IconComponent; tint: string }> = {
  mnemonic: { label: 'Memory hook', icon: Brain, tint: tints.violet },
  trap: { label: 'Exam trap', icon: featherIcon('alert-triangle'), tint: tints.amber },
  comparison: { label: 'Compare', icon: featherIcon('columns'), tint: tints.blue },
};

/** A mnemonic, an exam trap or a comparison. */
export function FeedAidCard({ item, actions, fontPx, onOpen }: CardProps<'aid'>) {
  const aid = item.payload;
  // An unknown kind would give undefined, and destructuring that throws. `Object.hasOwn` also
  // keeps out names that objects inherit: `KINDS['toString']` is a function, so a plain `??`
  // wouldn't catch it.
  const {
    label,
    icon: KindIcon,
    tint,
  } = Object.hasOwn(KINDS, aid.kind) ? KINDS[aid.kind] : KINDS.mnemonic;
  return (
    <FeedCardShell
      item={item}
      badge={<KindBadge icon={<KindIcon size={14} color={tint} />} label={label} />}
      actions={actions}
      onOpen={onOpen}
    >
      <View className="gap-3">
        <Text className="font-bold text-text-strong" style={sized(fontPx, 1.1, 1.55)}>
          {displayText(aid.title)}
        </Text>
        <AidText aid={aid} fontPx={fontPx} />
      </View>
      <ChapterContextPanel isFolded context={item.context} onOpen={onOpen} fontPx={fontPx} />
    </FeedCardShell>
  );
}

function AidText({ aid, fontPx }: { aid: Aid; fontPx: number }) {
  // Called as a function, not rendered as a component: a component defined in here would be a new
  // type at each render, and React would mount its text anew.
  const text = (content: string) => (
    <Text className="text-text" style={sized(fontPx, 0.95, 1.45)}>
      {displayText(content)}
    </Text>
  );
  switch (aid.kind) {
    case 'comparison': {
      // The comparison is passed on as a `TABLE` block, so it's drawn by the same component as the
      // blocks of the visual notes.
      const [headers, rows] = [listOf(aid.headers), listOf(aid.rows)];
      return <StudyBlockView block={{ type: 'TABLE', headers, rows }} fontPx={fontPx} />;
    }
    case 'trap':
      return <Well tint={tints.amber}>{text(aid.text)}</Well>;
    // Mnemonics, and kinds that this version doesn't know.
    default:
      // The device stands out in the tinted box. The explanation is optional and follows below it,
      // outside the box.
      return (
        <>
          <Well tint={tints.violet}>
            <Text
              className="text-center font-bold text-text-strong"
              style={sized(fontPx, 1.1, 1.6)}
            >
              {displayText(aid.device)}
            </Text>
          </Well>
          {!!aid.explanation && text(aid.explanation)}
        </>
      );
  }
}
