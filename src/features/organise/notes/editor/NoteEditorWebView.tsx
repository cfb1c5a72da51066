import {
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type RefObject,
} from 'react';
import type { NoteText } from '../../../../api/noteTexts';
import { parseJSON } from '../../../../core/parseJSON';
import { openLink } from '../../../../platform/openLink';
import { makeNonce, scriptValue } from '../../../../platform/scriptedPage';
import type { WebViewHandle } from '../../../../platform/types';
import { WebView } from '../../../../platform/WebView';
import { noteDocument } from './noteDocument';
import type { NotePageCommands, NotePageMessage, PageLook, SavedText } from './pageTypes';

/** Calls before the page has loaded have no effect. */
export interface NoteEditorHandle {
  /** Asks the page for its text, which `onSave` gets later. */
  flush: () => void;
  requestText: () => void;
  /** Marks what is being read aloud; null for nothing. */
  setTtsChunk: (chunk: string | null) => void;
  closeDialog: () => void;
}

interface NoteEditorWebViewProps extends PageLook {
  ref?: RefObject<NoteEditorHandle | null>;
  /** What the page starts with. To show another note, change the component's `key`. */
  note: Partial<NoteText> | null;
  onSave: (saved: SavedText) => void;
  /** Words of the text; the first call says that the page has loaded. */
  onWordCount?: (count: number) => void;
  onText?: (text: string) => void;
  /** The page has opened or closed a dialog of its own. */
  onDialog?: (isOpen: boolean) => void;
  /** The system has killed the page. */
  onCrash: () => void;
}

/** The page in which one note is written. */
export function NoteEditorWebView(props: NoteEditorWebViewProps) {
  const { ref, note, isDark, spaceBelow } = props;
  const view = useRef<WebViewHandle>(null);
  const [secret] = useState(makeNonce);
  const [html] = useState(() =>
    noteDocument({ name: note?.name ?? '', body: note?.body ?? '', isDark, spaceBelow, secret }),
  );

  const call = (command: keyof NotePageCommands, ...values: unknown[]) =>
    view.current?.run(`window.${command} && ${command}(${values.map(scriptValue).join()}); true`);
  useImperativeHandle(ref, () => ({
    flush: () => call('__flush'),
    requestText: () => call('__sendText'),
    setTtsChunk: (chunk) => call('__setTtsChunk', chunk),
    closeDialog: () => call('__closeDialog'),
  }));
  // Sent as a command: a new page would lose what is being written.
  const showLook = useEffectEvent(() => call('__setLook', { isDark, spaceBelow }));
  useEffect(() => showLook(), [isDark, spaceBelow]);

  function receive(posted: string) {
    if (!posted.startsWith(secret)) return;
    const message = parseJSON<NotePageMessage>(posted.slice(secret.length));
    switch (message?.type) {
      case 'save': {
        const { name, body, isChanged, isFlushed } = message;
        return props.onSave({ name, body, isChanged, isFlushed });
      }
      case 'wc':
        // The look may have changed while the page was loading.
        call('__setLook', { isDark, spaceBelow });
        return props.onWordCount?.(message.count);
      case 'text':
        return props.onText?.(message.text);
      case 'dialog':
        return props.onDialog?.(message.isOpen);
      case 'link':
        return void openLink(message.address);
    }
  }

  return (
    <WebView
      ref={view}
      title="Note"
      source={{ html }}
      onMessage={receive}
      onCrash={props.onCrash}
    />
  );
}
