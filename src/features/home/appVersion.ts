import { APP_VERSION_CODE, APP_VERSION_NAME, PROD_WEB_ORIGIN } from '../../core/config';
import { listOf, textOf } from '../../core/fields';

/** The newest release, as the web site announces it. */
export interface AppVersionInfo {
  versionCode: number;
  versionName: string;
  /** The path of the package on the web site; empty when there is none to download. */
  apk: string;
  /** 0 when unknown. */
  sizeMB: number;
  /** YYYY-MM-DD */
  releasedAt: string;
  highlights: string[];
}

/** Reads the web site's announcement of a release; null if the document isn't one. */
export function readVersionInfo(document: unknown): AppVersionInfo | null {
  const fields = (document ?? {}) as Partial<Record<keyof AppVersionInfo, unknown>>;
  const versionCode = Number(fields.versionCode);
  const apk = textOf(fields.apk);
  // Anything but a path would turn the download address into that of another host.
  if (!(versionCode > 0) || (apk && !apk.startsWith('/'))) return null;
  return {
    versionCode,
    versionName: textOf(fields.versionName),
    apk,
    sizeMB: Math.max(Number(fields.sizeMB) || 0, 0),
    releasedAt: textOf(fields.releasedAt),
    highlights: listOf(fields.highlights).map(textOf),
  };
}

interface VersionCheck {
  status: 'checking' | 'update' | 'latest' | 'unknown';
  /** The last known release, also after a check that failed. */
  release: AppVersionInfo | null;
  /** Counts the checks: a new number begins one. */
  number: number;
}

export const firstCheck: VersionCheck = { status: 'checking', release: null, number: 1 };

export const checkAgain = ({ status, release, number }: VersionCheck): VersionCheck => ({
  // A known update stays on offer: Home would jump at every return to the app.
  status: status === 'update' ? 'update' : 'checking',
  release,
  number: number + 1,
});

/** Ends a check with the release that it found, or with null when it failed. */
export function finishCheck(check: VersionCheck, found: AppVersionInfo | null): VersionCheck {
  if (!found) return { ...check, status: 'unknown' };
  const isUpdate = found.apk !== '' && found.versionCode > APP_VERSION_CODE;
  return { ...check, status: isUpdate ? 'update' : 'latest', release: found };
}

export const downloadUrl = ({ apk }: AppVersionInfo) => `${PROD_WEB_ORIGIN}${apk}`;

const STATUS_LINES = {
  checking: 'Checking for updates…',
  latest: "You're on the latest version.",
  unknown: "Couldn't check for updates — tap to retry.",
};

/** The card's texts; `label` is for screen readers. */
export function versionTexts({ status, release }: VersionCheck) {
  if (status === 'update') {
    const { versionName = '', sizeMB = 0 } = release ?? {};
    const size = sizeMB ? ` (~${sizeMB} MB)` : '';
    return {
      title: `New version available — v${versionName}`,
      line: `You have v${APP_VERSION_NAME}. Tap to download the update${size}.`,
      label: `Update available, version ${versionName}. Download`,
    };
  }
  const line = STATUS_LINES[status];
  return {
    title: `App version v${APP_VERSION_NAME}`,
    line,
    label: `App version ${APP_VERSION_NAME}. ${line}`,
  };
}
