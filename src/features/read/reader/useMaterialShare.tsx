/*
 * Offers the open material for sharing in three forms. Boxes and passages become images, drawn
 * with the help of the page or of the elements in `stage`, which therefore has to be rendered. The
 * title goes out as a text message, and the whole material as a PDF, with its questions if they
 * can be fetched. Box images take a round trip: `onShareBox` asks the page for a picture, and the
 * page's answer has to be passed to `onShareImage`.
 */
import type { ReactElement, RefObject } from 'react';
import { getOptions } from '../../../api/questionReaders';
import type { PageBoxKind } from '../../../components/study/reader/pageTypes';
import type { ReaderHandle } from '../../../components/study/reader/ReaderWebView';
import { useBlockShare } from '../../../components/study/reader/useBlockShare';
import { dialog } from '../../../core/dialog';
import { displayText } from '../../../core/displayText';
import { joined } from '../../../core/fields';
import { useFocusCheck } from '../../../core/navigation/useFocusCheck';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { track } from '../../../core/telemetry/analytics';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { print } from '../../../platform/print';
import { shareSheet } from '../../../platform/shareSheet';
import {
  AID_HOOKS,
  blockShareHook,
  blockShareLabel,
  isShareableBlock,
} from '../../../share/blocks/studyBlockShare';
import { withAppPitch } from '../../../share/brand';
import { resolveExamLanguage } from '../../../share/language';
import { buildTopicDocument } from '../../../share/print/topicDocument';
import { sendText } from '../../../share/sendText';
import { useNoteShare, withPageNumber } from '../../../share/useNoteShare';
import { boxOnPage } from './boxOnPage';
import { useMaterialQuestions } from './materialQuestions';
import { isRealSubTopic, type OpenMaterial } from './openMaterial';

interface MaterialShare {
  /** For the messages of the page. */
  onShareBox: (kind: PageBoxKind, index: number) => void;
  /**
   * `dataUrl` is null if the page could not draw the picture. `pages` is how many pictures the
   * whole block needs, which only the page's answer tells.
   */
  onShareImage: (dataUrl: string | null, pages: number) => void;
  /** Shares the title of the material as a text message. */
  shareText: () => void;
  /** Shares a passage as images. */
  sharePassage: (text: string) => void;
  exportPdf: () => void;
  /**
   * True from the call of `exportPdf` until the PDF was shared or given up.
   */
  isExporting: boolean;
  /** To be rendered by the screen. */
  stage: ReactElement | null;
}

/** All ways to share the open material: as images, text or PDF. */
export function useMaterialShare(
  open: OpenMaterial,
  reader: RefObject<ReaderHandle | null>,
): MaterialShare {
  const { material, breadcrumb } = open;
  const lang = resolveExamLanguage(useCurrentUser());
  const boxes = useBlockShare(reader);
  const notes = useNoteShare(breadcrumb, lang);
  const pdf = usePdfExport(open);

  async function shareBox(kind: PageBoxKind, index: number) {
    const box = boxOnPage(material, kind, index);
    // Also ends here if the material has no box at this index.
    if (!isShareableBlock(box)) return;
    const label = blockShareLabel(box);
    const { outcome, pages } = await boxes.shareBlock({
      block: box,
      hook: kind === 'block' ? blockShareHook(box) : AID_HOOKS[kind],
      hookKey: breadcrumb,
      // The first of three pictures is titled `Share Key points (1/3)`; a single one gets no
      // number.
      titleOf: (page, all) => withPageNumber(`Share ${label}`, page, all),
    });
    // Any other outcome, such as the user having left, is neither tracked nor reported.
    if (outcome === 'shared') {
      const from = kind === 'block' ? 'visual_notes' : 'study_aids';
      track('study_block_share', { type: box.type, label, pages, from });
    } else if (outcome === 'failed') {
      dialog.error('Share failed', "Couldn't build the image — try again.");
    }
  }

  function shareText() {
    const { mainTopic, topic, subTopic } = material;
    const place = joined([mainTopic, topic].map(displayText), ' › ');
    // The sub-topic comes first and its place below: `📚 Bills`, then `Polity & Law › Parliament`.
    // Missing parts take their separator with them.
    const head = joined([joined(['📚', displayText(subTopic)], ' '), place], '\n');
    const message = withAppPitch(`${head}\n\nStudy on Corvanta`, lang);
    void sendText(message);
  }

  return {
    onShareBox: (kind, index) => void shareBox(kind, index),
    onShareImage: boxes.onShareImage,
    shareText,
    sharePassage: notes.shareNote,
    ...pdf,
    stage: (
      <>
        {boxes.stage}
        {notes.stage}
      </>
    ),
  };
}

/** Exports the material with its practice questions as a PDF. */
function usePdfExport(open: OpenMaterial) {
  const isInFront = useFocusCheck();
  const fetchQuestions = useMaterialQuestions(open);
  const { isRunning: isExporting, run } = useOneAtATime();

  async function makePdf() {
    // A failed request counts as no questions, so the PDF is still made from the material alone.
    const found = isRealSubTopic(open.subTopicId) ? await fetchQuestions().catch(() => []) : [];
    // A question without text or without options would be of no use on paper.
    const questions = found.filter((one) => one.question && getOptions(one).length);
    // Fetching and printing both take time, so the screen is checked after each: a share sheet
    // must not open over whatever the user has gone to.
    if (!isInFront()) return;
    const { html, title } = buildTopicDocument({ material: open.material, questions });
    const uri = await print.toPdf(html, { title, isWanted: isInFront });
    if (!uri || !isInFront() || !shareSheet.isAvailable()) return;
    await shareSheet.shareFile(uri, { mimeType: 'application/pdf', title });
  }

  function exportPdf() {
    // Checked before `run`, so that `isExporting` doesn't turn on for a mere message.
    if (!print.isAvailable()) {
      dialog.alert(
        'Update required',
        'PDF export needs the latest app build. Please rebuild/reinstall the app to enable it.',
        { variant: 'warning' },
      );
      return;
    }
    // `run` lets one export through at a time. Errors are caught inside it, so a failed export
    // ends like a finished one and leaves no unhandled rejection.
    void run(() => makePdf().catch(() => {}));
  }

  return { exportPdf, isExporting };
}
