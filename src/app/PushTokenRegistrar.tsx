import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  useRegisterGuestPushTokenMutation,
  useRegisterPushTokenMutation,
} from '../api/notificationApi';
import {
  addTokenRefreshListener,
  getFcmToken,
  initPushHandlers,
  setLastSentToken,
} from '../core/notifications/push';
import { currentToken, currentUserId } from '../core/session/session';
import { deviceName } from '../platform/deviceName';
import type { AppState } from './store';

/** How long a guest can look around before the system asks for permission to notify. */
const GUEST_DELAY_MS = 8_000;
const GUEST = 'guest';

type Register = ReturnType<typeof useRegisterPushTokenMutation>[0];

/** Registers the phone for push messages: once per user, and once per run for a guest. */
function createRegistration(registerUser: Register, registerGuest: Register) {
  const started = new Set<string>();
  const registrant = () => (currentToken() ? currentUserId() : GUEST);

  async function send(token: string) {
    const who = registrant();
    const register = who === GUEST ? registerGuest : registerUser;
    const model = await deviceName().catch(() => undefined);
    const { error } = await register({ token, platform: 'android', deviceName: model });
    if (error) started.delete(who);
    else setLastSentToken(token);
  }

  return {
    send,
    async start() {
      const who = registrant();
      if (started.has(who)) return;
      started.add(who);
      const token = await getFcmToken();
      if (token && registrant() === who) await send(token);
    },
    forgetUsers() {
      for (const who of started) if (who !== GUEST) started.delete(who);
    },
  };
}

/** Draws nothing. Mounted once, it keeps the phone reachable by push and opens tapped messages. */
export function PushTokenRegistrar() {
  const accessToken = useSelector((state: AppState) => state.auth.token);
  const [registerUser] = useRegisterPushTokenMutation();
  const [registerGuest] = useRegisterGuestPushTokenMutation();
  const [registration] = useState(() => createRegistration(registerUser, registerGuest));

  useEffect(initPushHandlers, []);
  useEffect(
    () => addTokenRefreshListener((token) => void registration.send(token)),
    [registration],
  );
  useEffect(() => {
    if (accessToken) {
      void registration.start();
      return;
    }
    registration.forgetUsers();
    const timer = setTimeout(() => void registration.start(), GUEST_DELAY_MS);
    return () => clearTimeout(timer);
  }, [accessToken, registration]);

  return null;
}
