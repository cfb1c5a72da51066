/*
 * Shows the app's version, compares it with the published one and becomes a download button when
 * there is an update. The hook keeps one check in state: a new number in it starts a request, and
 * finishCheck writes the outcome into it. The status then decides the look of the row and what a
 * press does, and versionTexts supplies the words. A second button shares the version as an image,
 * independent of how the check went.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Text, useWindowDimensions, View } from 'react-native';
import { APP_VERSION_NAME, PROD_WEB_ORIGIN } from '../../core/config';
import { onForeground } from '../../core/onForeground';
import { useCurrentUser } from '../../core/session/useCurrentUser';
import { track } from '../../core/telemetry/analytics';
import { openLink } from '../../platform/openLink';
import { VersionShareCard } from '../../share/cards/VersionShareCard';
import { resolveExamLanguage } from '../../share/language';
import { useCardShare } from '../../share/useCardShare';
import { tapFeedback } from '../../ui/haptics';
import { featherIcon, Icon } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { Tappable } from '../../ui/Tappable';
import { tints, withAlpha } from '../../ui/theme';
import {
  checkAgain,
  downloadUrl,
  finishCheck,
  firstCheck,
  readVersionInfo,
  versionTexts,
  type AppVersionInfo,
} from './appVersion';

const PhoneIcon = featherIcon('smartphone');
const DownloadIcon = featherIcon('download');

/**
 * An HTTP error gives null, while a lost connection or a body that isn't JSON rejects. The caller
 * treats both as a failed check.
 */
async function fetchRelease(signal: AbortSignal) {
  // A new address each time: no cache on the way can answer with an old copy.
  const address = `${PROD_WEB_ORIGIN}/app-version.json?t=${Date.now()}`;
  const answer = await fetch(address, { credentials: 'omit', signal });
  return answer.ok ? readVersionInfo(await answer.json()) : null;
}

/** Checks for the newest release at once, on every return to the app, and with each call of `repeat`. */
function useVersionCheck() {
  const [check, setCheck] = useState(firstCheck);

  // Depends on the number alone, so storing a result doesn't start another request, while a check
  // with a new number does.
  useEffect(() => {
    const request = new AbortController();
    const finish = (found: AppVersionInfo | null) => {
      // An aborted fetch rejects and so still ends up here with null. Without this test, the old
      // request would mark the newer check as failed.
      if (!request.signal.aborted) setCheck((current) => finishCheck(current, found));
    };
    fetchRelease(request.signal).then(finish, () => finish(null));
    // Runs on unmounting and also before the request of the next number, so an older answer can't
    // overwrite a newer one.
    return () => request.abort();
  }, [check.number]);

  // checkAgain is passed as an updater and gets the current state from React, so the empty
  // dependency list doesn't tie it to the first check. What onForeground returns serves as the
  // cleanup of the effect.
  useEffect(() => onForeground(() => setCheck(checkAgain)), []);

  return { check, repeat: () => setCheck(checkAgain) };
}

/**
 * A press on the row downloads when there is an update and otherwise repeats the check, also when
 * the version is already the latest.
 */
export function AppVersionCard() {
  const { check, repeat } = useVersionCheck();
  const { fontScale } = useWindowDimensions();
  const { status, release } = check;
  const { title, line, label } = versionTexts(check);
  const isUpdate = status === 'update';

  function download() {
    if (!release) return;
    // Tracked before the link opens, so it counts presses and not finished downloads.
    track('apk_download', { version: release.versionName, from: APP_VERSION_NAME });
    void openLink(downloadUrl(release));
  }

  return (
    <SurfaceCard
      level={isUpdate ? 'flat' : 'sm'}
      className="flex-row"
      style={
        isUpdate && {
          borderColor: withAlpha(tints.emerald, '4d'),
          backgroundColor: withAlpha(tints.emerald, '14'),
        }
      }
    >
      <Tappable
        label={label}
        className="flex-1 flex-row items-center gap-2.5 py-1 pl-3 active:opacity-60"
        // Room for a second line, so that Home stays where it is when the text changes.
        style={{ minHeight: 8 + 50 * fontScale }}
        onPress={isUpdate ? download : repeat}
      >
        <IconTile
          icon={isUpdate ? DownloadIcon : PhoneIcon}
          tint={isUpdate ? tints.emerald : tints.indigo}
          size={36}
        />
        <View className="flex-1">
          <Text className="text-[13px]/[18px] font-bold text-text-strong">{title}</Text>
          <Text className="text-xs/4 text-secondary">{line}</Text>
        </View>
        {status === 'latest' && <Icon name="check-circle" size={16} color={tints.emerald} />}
      </Tappable>
      <ShareVersionButton release={release} />
    </SurfaceCard>
  );
}

function ShareVersionButton({ release }: { release: AppVersionInfo | null }) {
  const user = useCurrentUser();
  const { share, isSharing, stage } = useCardShare();
  // `||` and not `??`, so an empty version name also falls back to the installed version.
  const version = release?.versionName || APP_VERSION_NAME;

  function shareVersion() {
    tapFeedback();
    // Spreading a null release adds no props, so the card can be shared before or without a
    // successful check. versionName comes after the spread, so the fallback wins over an empty
    // name in the release.
    const draw = () => (
      <VersionShareCard {...release} versionName={version} lang={resolveExamLanguage(user)} />
    );
    void share([{ title: 'Share the app', draw }], () =>
      track('app_version_share', { version, from: 'mobile_home' }),
    );
  }

  // `stage` comes from the share hook and has to be rendered; it stands beside the button, so it
  // isn't part of what can be pressed.
  return (
    <>
      <Tappable
        label="Share the app version as an image"
        busy={isSharing}
        className="justify-center p-2 active:opacity-60 disabled:opacity-60"
        onPress={shareVersion}
      >
        <View
          className="size-9 items-center justify-center rounded-xl"
          style={{ backgroundColor: withAlpha(tints.emerald, '1a') }}
        >
          {isSharing ? (
            <ActivityIndicator size={18} color={tints.emerald} />
          ) : (
            <Icon name="image" size={18} color={tints.emerald} />
          )}
        </View>
      </Tappable>
      {stage}
    </>
  );
}
