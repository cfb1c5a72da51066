/*
 * Draws the two lists of a matching question as a bordered table for a share image. A heading row
 * comes first, then one row per position, which sets entry n of the first list beside entry n of
 * the second; being side by side doesn't mean that they belong together. All sizes derive from the
 * `sizes` passed in, so the table scales with the rest of the image.
 */
import { Text } from 'react-native';
import { listNames, type MatchingColumns, type MatchingItem } from '../../../questions/matching';
import { px } from '../../../share/geometry';
import { Box, CardText } from '../../../share/parts';
import type { QuizShareSizes } from './quizShareTypography';

const EDGE = 'rgba(255,255,255,0.25)';
const FAINT_EDGE = 'rgba(255,255,255,0.12)';

interface QuizShareTableProps {
  matching: MatchingColumns;
  sizes: QuizShareSizes;
}

/** The two lists whose entries are to be paired. */
export function QuizShareTable({ matching, sizes }: QuizShareTableProps) {
  const { columnA, columnB, headerA, headerB } = matching;
  const [nameA, nameB] = listNames(matching);
  // The longer list sets the number of rows. With four entries against five there are five rows,
  // and `columnA[4]` is undefined, which `Cell` draws as an empty box.
  const rows = Math.max(columnA.length, columnB.length);
  return (
    <Box
      style={{
        marginBottom: 18,
        borderWidth: 2,
        borderColor: EDGE,
        borderRadius: 14,
        overflow: 'hidden',
      }}
    >
      <Box style={{ flexDirection: 'row', backgroundColor: 'rgba(99,102,241,0.28)' }}>
        <Heading label={nameA} caption={headerA} size={sizes.letter} />
        <Rule />
        <Heading label={nameB} caption={headerB} size={sizes.letter} />
      </Box>
      {Array.from({ length: rows }, (_, row) => (
        <Box
          key={row}
          style={{ flexDirection: 'row', borderTopWidth: 2, borderTopColor: FAINT_EDGE }}
        >
          <Cell item={columnA[row]} size={sizes.option} />
          <Rule />
          <Cell item={columnB[row]} size={sizes.option} />
        </Box>
      ))}
    </Box>
  );
}

const Rule = () => <Box style={{ width: 2, backgroundColor: EDGE }} />;

/**
 * Shared by headings and entries: the equal `flex` and padding keep the dividers of all rows in
 * one vertical line.
 */
const cell = { flex: 1, paddingHorizontal: 18, paddingVertical: 10 } as const;

/**
 * The `!!` turns an empty caption into false, which draws nothing; a bare string outside a text
 * element is an error in React Native.
 */
const Heading = ({ label, caption, size }: { label: string; caption: string; size: number }) => (
  <Box style={cell}>
    <CardText style={{ color: '#ffffff', fontWeight: '800', fontSize: size, textAlign: 'center' }}>
      {label}
    </CardText>
    {!!caption && (
      <CardText
        style={{
          marginTop: 4,
          color: '#bfdbfe',
          fontWeight: '600',
          fontSize: size * 0.85,
          textAlign: 'center',
        }}
      >
        {caption}
      </CardText>
    )}
  </Box>
);

/**
 * The box is drawn even without an item, or the other column would spread over the whole row. Key
 * and value share one outer `Text`, so a long value wraps underneath its key like running text.
 */
const Cell = ({ item, size }: { item: MatchingItem | undefined; size: number }) => (
  <Box style={cell}>
    {item && (
      <Text
        allowFontScaling={false}
        style={{ color: '#f8fafc', fontSize: px(size), lineHeight: px(size * 1.45) }}
      >
        <Text style={{ color: '#a5b4fc', fontWeight: '700' }}>{`(${item.key}) `}</Text>
        {item.value}
      </Text>
    )}
  </Box>
);
