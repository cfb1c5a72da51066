import type { NotificationItem, PushTokenRegistration } from '../../src/api/notificationApi';
import { signedIn, type Api } from '../http';
import { countOf, queryOf, readBody, textOf, type Fields } from '../input';
import { refuse, refuseUnknown } from '../refusal';
import type { State } from '../state';

const unreadCount = (notifications: NotificationItem[]) =>
  notifications.filter(({ isRead }) => !isRead).length;

export function addNotifications(api: Api) {
  api.get('/notifications', signedIn, (c) => {
    const page = countOf(c, 'page', 1);
    const limit = countOf(c, 'limit', 20);
    const all = c.var.me.notifications;
    const chosen = all
      .filter(({ isRead }) => queryOf(c, 'unreadOnly') !== 'true' || !isRead)
      .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
    return c.json({
      success: true,
      data: chosen.slice((page - 1) * limit, page * limit),
      unreadCount: unreadCount(all),
      pagination: { total: chosen.length },
    });
  });

  api.get('/notifications/unread-count', signedIn, (c) =>
    c.json({ success: true, unreadCount: unreadCount(c.var.me.notifications) }),
  );

  api.put('/notifications/mark-all-read', signedIn, (c) => {
    for (const notification of c.var.me.notifications) notification.isRead = true;
    return c.json({ success: true });
  });

  api.put('/notifications/:id/read', signedIn, (c) => {
    const found = c.var.me.notifications.find(({ _id }) => _id === c.req.param('id'));
    (found ?? refuseUnknown()).isRead = true;
    return c.json({ success: true });
  });

  api.post('/notifications/push-token', signedIn, async (c) => {
    const device = readDevice(await readBody(c));
    forgetToken(c.var.backend.state, device.token);
    c.var.me.pushTokens.push(device);
    return c.json({ success: true });
  });

  api.post('/notifications/push-token/guest', async (c) => {
    const device = readDevice(await readBody(c));
    forgetToken(c.var.backend.state, device.token);
    c.var.backend.state.guestPushTokens.push(device);
    return c.json({ success: true });
  });

  api.delete('/notifications/push-token', signedIn, async (c) => {
    const { token } = await readBody(c);
    c.var.me.pushTokens = c.var.me.pushTokens.filter((device) => device.token !== token);
    return c.json({ success: true });
  });
}

function readDevice(body: Fields): PushTokenRegistration {
  const token = textOf(body.token);
  if (!token || body.platform !== 'android') refuse(400, 'Send the push token and its platform.');
  return { token, platform: 'android', deviceName: textOf(body.deviceName) || undefined };
}

/** A phone gets the messages of whoever used it last. */
function forgetToken(state: State, token: string) {
  const others = ({ token: held }: PushTokenRegistration) => held !== token;
  state.guestPushTokens = state.guestPushTokens.filter(others);
  for (const user of Object.values(state.users)) user.pushTokens = user.pushTokens.filter(others);
}
