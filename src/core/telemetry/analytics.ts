import { useEffect, useState } from 'react';
import { kv, tryStore } from '../kv';
import { ANON_ID_KEY, PLATFORM } from './postTelemetry';
import { createUploadQueue } from './uploadQueue';

type EventProps = Record<string, string | number | boolean | null | undefined>;

interface AnalyticsEvent {
  name: string;
  props?: EventProps;
  at: number;
}

/** Identifies this installation, whoever is signed in. */
function anonymousId(): string {
  const stored = tryStore(() => kv.getString(ANON_ID_KEY));
  if (stored) return stored;
  const made = `${Date.now()}-${Math.random().toString(36).slice(2, 10)}`;
  tryStore(() => kv.set(ANON_ID_KEY, made));
  return made;
}

const anonId = anonymousId();

const queue = createUploadQueue<AnalyticsEvent>({
  key: 'analytics.buffer.v1',
  path: '/track',
  capacity: 200,
  perUpload: 50,
  delayMs: 20_000,
  envelope: (events) => ({ anonId, platform: PLATFORM, events }),
});

/** Records that the user did something. Never fails. */
export function track(name: string, props?: EventProps): void {
  queue.write([...queue.read(), { name, props, at: Date.now() }]);
  queue.uploadSoon();
}

/** Records once that a screen was opened. */
export function useTrackOnMount(name: string, props?: EventProps): void {
  const [opened] = useState({ name, props });
  useEffect(() => track(opened.name, opened.props), [opened]);
}
