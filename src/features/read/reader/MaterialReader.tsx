/*
 * Builds the reader screen for one material: the page in a web view, with the tools, sheets and
 * floating buttons around it. The features live in their own hooks, and this component connects
 * them. Many share the `reader` handle to act on the page, while events from the page come back
 * through the props of `ReaderWebView`. Once a page is ready, the hooks are told in a fixed order,
 * narration before position. Leaving for a neighbour or a study mode ends the narration first.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState, type RefObject } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ReaderWebView, type ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { SEARCH_URLS } from '../../../core/config';
import { dialog } from '../../../core/dialog';
import { displayText } from '../../../core/displayText';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useUncoveredCheck } from '../../../core/navigation/useUncoveredCheck';
import { isReminderEnabled } from '../../../core/notifications/reminders';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { DOCK_CLEARANCE } from '../../../overlays/dockClearance';
import { useDockClearance } from '../../../overlays/floatingBottom';
import { openLink } from '../../../platform/openLink';
import { resolveExamLanguage } from '../../../share/language';
import { OnboardingTour } from '../../../ui/OnboardingTour';
import { buildHighlightWebSearchQuery } from '../../../ui/searchProviders';
import { useIsDark } from '../../../ui/theme';
import { FloatingButtons } from './FloatingButtons';
import { MaterialInfo, ReadBar } from './MaterialInfo';
import { MaterialQuerySheet } from './MaterialQuerySheet';
import type { OpenMaterial } from './openMaterial';
import { PageSearchBar } from './PageSearchBar';
import { StudyFrame } from './StudyFrame';
import { GUEST_TOUR_STEPS, STUDY_TOUR_KEY, STUDY_TOUR_STEPS } from './studyTour';
import { neighbourParams, neighbours, subtopicParams } from './subtopicRoute';
import { useHighlights } from './useHighlights';
import { useMaterialBoxes } from './useMaterialBoxes';
import { useMaterialNarration } from './useMaterialNarration';
import { useMaterialShare } from './useMaterialShare';
import { usePageSearch } from './usePageSearch';
import { useQuickCheck } from './useQuickCheck';
import { useReadingPosition } from './useReadingPosition';
import { useRevisionTouch } from './useRevisionTouch';
import { useStudyBookmark } from './useStudyBookmark';
import type { Typography } from './useTypography';

/**
 * The page names a mode by its key; the value is the screen that opens for it.
 */
const MODES = { flash: 'FlashStudy', practice: 'QuizRunner', test: 'TestRunner' } as const;
/**
 * One shared array, so that missing lists keep the same identity on every render; a fresh `[]`
 * would look like a changed prop each time. It must never be written to.
 */
const NONE: never[] = [];

interface MaterialReaderProps {
  open: OpenMaterial;
  typography: Typography;
  /**
   * Only passed on to `StudyFrame`.
   */
  scrollRef: RefObject<number>;
}

/** The page with the material, and everything that the user can do with it. */
export function MaterialReader({ open, typography, scrollRef }: MaterialReaderProps) {
  const { params, material, text, breadcrumb } = open;
  const { fontPx, lineHeight } = typography;
  const navigation = useNavigation();
  const isInFront = useFocusCheck();
  const isUncovered = useUncoveredCheck();
  const user = useCurrentUser();
  const isDark = useIsDark();
  const insets = useSafeAreaInsets();
  // Otherwise the narration player would cover the end of the page, and the lines that are read aloud.
  const marginBottom = insets.bottom + useDockClearance() - DOCK_CLEARANCE;

  // Null until the web view is mounted, hence the `?.` where it is used.
  const reader = useRef<ReaderHandle>(null);
  const [isHighlighting, setHighlighting] = useState(true);
  const [isAsking, setAsking] = useState(false);
  // `touchFully` is shared: the hooks for the reading position and the quick check both get it,
  // and neither waits for its promise.
  const { canEnrol, isEnrolled, remind, touchFully } = useRevisionTouch(open);
  const position = useReadingPosition(open, reader, () => void touchFully());
  const search = usePageSearch(text, reader);
  const narration = useMaterialNarration(open, reader);
  const bookmark = useStudyBookmark(open);
  const boxes = useMaterialBoxes(open, reader);
  const share = useMaterialShare(open, reader);
  // Comes after `share`, whose `sharePassage` it needs.
  const marks = useHighlights(open, reader, share.sharePassage);
  const check = useQuickCheck(open, () => void touchFully());
  const { previous, next } = neighbours(params);

  // These settings are also props of the web view; the effects send a change to the page through
  // the handle.
  useEffect(() => reader.current?.setTypography(fontPx, lineHeight), [fontPx, lineHeight]);
  useEffect(() => reader.current?.setHighlightMode(isHighlighting), [isHighlighting]);

  // Narration comes before position because its answer decides: if the voice leads,
  // `position.onReady` gets false, otherwise true.
  function onReady() {
    marks.onReady();
    boxes.onReady();
    search.onReady();
    const isLedByVoice = narration.onReady();
    position.onReady(!isLedByVoice);
  }

  // A press does nothing where there is no neighbour, or when this screen is no longer in front,
  // as after a quick second press. `replace` puts the neighbour in this screen's place, so going
  // back doesn't step through the materials read before.
  function openNeighbour(direction: 1 | -1) {
    const neighbour = direction < 0 ? previous : next;
    if (!neighbour || !isInFront()) return;
    narration.end();
    navigation.dispatch(StackActions.replace('StudyMode', neighbourParams(params, neighbour)));
    // An unsaved draft may keep the screen open: then the material is still being read.
    if (!isInFront()) position.forget();
  }

  // Navigates without replacing the reader, and so doesn't forget the position as `openNeighbour`
  // may. `mainTopic` comes after the spread to override it: an empty one gives way to
  // `collectionName`, since `||` also skips an empty text.
  function openMode(mode: keyof typeof MODES) {
    if (!isInFront()) return;
    narration.end();
    navigation.navigate(MODES[mode], {
      ...subtopicParams(params),
      mainTopic: params.mainTopic || params.collectionName,
    });
  }

  // `isUncovered` is asked after the wait, because the user may have opened something else
  // meanwhile, and the dialog would then appear over it. The text promises a reminder only if
  // reminders are enabled.
  async function putOnSchedule() {
    if (!(await remind()) || !isUncovered()) return;
    const promise = isReminderEnabled()
      ? "You'll be reminded to revise this"
      : 'The Today page lists it again';
    dialog.success(
      'On your revision schedule',
      `${promise} on day 1 · 3 · 7 · 15 · 30 so it sticks.`,
    );
  }

  // Searches for the sub-topic together with its main topic. For a guest, or a user without an
  // exam, the language is undefined.
  function searchVideos() {
    const [subTopic, mainTopic] = [material.subTopic, material.mainTopic].map(displayText);
    const language = user?.selectedExam?.language;
    const query = buildHighlightWebSearchQuery(subTopic, mainTopic, language, Infinity);
    void openLink(SEARCH_URLS.youtube + query);
  }

  // Some hooks hand over finished elements (`marks.sheets`, `check.drill`, `share.stage`), which
  // are rendered beside the page. The quick check is offered only while `canEnrol` holds and it
  // isn't done, the reminder only while `canEnrol` holds and the material isn't enrolled;
  // otherwise null or undefined hides the button.
  return (
    <StudyFrame
      params={params}
      material={material}
      typography={typography}
      scrollRef={scrollRef}
      tools={{
        isHighlighting,
        toggleHighlighting: () => setHighlighting(!isHighlighting),
        highlightCount: marks.highlights.length,
        openHighlights: marks.openList,
        isSearching: search.isOpen,
        toggleSearch: search.isOpen ? search.close : search.open,
        isNarrated: narration.isActive,
        canNarrate: narration.isAvailable,
        toggleNarration: narration.toggle,
        isSaved: bookmark.isSaved,
        canSave: !bookmark.isOff,
        toggleSaved: () => void bookmark.toggle(),
        searchVideos,
        isExporting: share.isExporting,
        exportPdf: share.exportPdf,
        shareText: share.shareText,
        // The sheet stays mounted and is only hidden by `visible`, so its guard for unsaved text
        // also works while it is closed.
        raiseQuery: () => setAsking(true),
      }}
    >
      <ReadBar progress={position.progress} />
      {search.isOpen && <PageSearchBar search={search} />}
      <MaterialInfo
        open={open}
        progress={position.progress}
        isHighlighting={isHighlighting && marks.canHighlight}
        reader={reader}
      />
      <View className="flex-1" style={{ marginBottom }}>
        <ReaderWebView
          ref={reader}
          text={text}
          language={resolveExamLanguage(user)}
          isDark={isDark}
          blocks={material.blocks ?? NONE}
          mnemonics={material.mnemonics ?? NONE}
          examTraps={material.examTraps ?? NONE}
          comparisonTables={material.comparisonTables ?? NONE}
          crumb={breadcrumb}
          prevTitle={previous && displayText(previous.subTopicTitle)}
          nextTitle={next && displayText(next.subTopicTitle)}
          highlights={marks.highlights}
          fontPx={fontPx}
          lineHeight={lineHeight}
          highlightMode={isHighlighting}
          canHighlight={marks.canHighlight}
          onNewPage={position.onNewPage}
          onReady={onReady}
          onScroll={position.onScroll}
          onSelect={marks.onSelect}
          onTapHighlight={marks.onTapHighlight}
          onBoxMatches={search.onBoxMatches}
          onNav={openNeighbour}
          onMode={openMode}
          onShareBox={share.onShareBox}
          onSaveBox={boxes.onSaveBox}
          onShareImage={share.onShareImage}
        />
      </View>
      <FloatingButtons
        progress={position.progress}
        reader={reader}
        check={canEnrol && !check.isDone ? check : null}
        onRemind={canEnrol && !isEnrolled ? () => void putOnSchedule() : undefined}
      />
      {marks.sheets}
      {check.drill}
      {share.stage}
      <MaterialQuerySheet visible={isAsking} onClose={() => setAsking(false)} material={material} />
      <OnboardingTour
        steps={user ? STUDY_TOUR_STEPS : GUEST_TOUR_STEPS}
        storageKey={STUDY_TOUR_KEY}
      />
    </StudyFrame>
  );
}
