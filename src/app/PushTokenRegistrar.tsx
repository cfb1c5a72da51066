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

/** So long a guest can look around before the system asks about notifications. */
const GUEST_DELAY_MS = 8_000;
const GUEST = 'guest';

type Register = ReturnType<typeof useRegisterPushTokenMutation>[0];

/** Tells the service which phone to send messages to: once per user, and once per run for a guest. */
function createRegistration(registerUser: Register, registerGuest: Register) {
  const begun = new Set<string>();
  const registrant = () => (currentToken() ? currentUserId() : GUEST);

  async function send(token: string) {
    const who = registrant();
    const register = who === GUEST ? registerGuest : registerUser;
    const model = await deviceName().catch(() => undefined);
    const { error } = await register({ token, platform: 'android', deviceName: model });
    if (error) begun.delete(who);
    else setLastSentToken(token);
  }

  return {
    send,
    async begin() {
      const who = registrant();
      if (begun.has(who)) return;
      begun.add(who);
      const token = await getFcmToken();
      if (token && registrant() === who) await send(token);
    },
    forgetUsers() {
      for (const who of begun) if (who !== GUEST) begun.delete(who);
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
      void registration.begin();
      return;
    }
    registration.forgetUsers();
    const timer = setTimeout(() => void registration.begin(), GUEST_DELAY_MS);
    return () => clearTimeout(timer);
  }, [accessToken, registration]);

  return null;
}
