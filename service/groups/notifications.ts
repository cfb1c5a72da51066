import {
  pushToken,
  pushTokenRegistration,
  type NotificationItem,
  type PushTokenRegistration,
} from '../../src/api/shapes/home';
import { signedIn, type Api } from '../http';
import { countOf, queryOf, readBody } from '../input';
import { findItem, newestFirst, pageOf } from '../items';
import type { State } from '../state';

const unreadCount = (notifications: NotificationItem[]) =>
  notifications.filter(({ isRead }) => !isRead).length;

export function addNotifications(api: Api) {
  api.get('/notifications', signedIn, (c) => {
    const all = c.var.me.notifications;
    const isUnreadOnly = queryOf(c, 'unreadOnly') === 'true';
    const chosen = all.filter(({ isRead }) => !isUnreadOnly || !isRead).sort(newestFirst);
    return c.json({
      success: true,
      data: pageOf(chosen, countOf(c, 'page', 1), countOf(c, 'limit', 20)),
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
    findItem(c.var.me.notifications, c.req.param('id')).isRead = true;
    return c.json({ success: true });
  });

  api.post('/notifications/push-token', signedIn, async (c) => {
    const device = await readBody(c, pushTokenRegistration);
    forgetToken(c.var.backend.state, device.token);
    c.var.me.pushTokens.push(device);
    return c.json({ success: true });
  });

  api.post('/notifications/push-token/guest', async (c) => {
    const device = await readBody(c, pushTokenRegistration);
    forgetToken(c.var.backend.state, device.token);
    c.var.backend.state.guestPushTokens.push(device);
    return c.json({ success: true });
  });

  api.delete('/notifications/push-token', signedIn, async (c) => {
    const { token } = await readBody(c, pushToken);
    c.var.me.pushTokens = c.var.me.pushTokens.filter((device) => device.token !== token);
    return c.json({ success: true });
  });
}

/** A phone gets the messages of whoever used it last. */
function forgetToken(state: State, token: string) {
  const others = ({ token: held }: PushTokenRegistration) => held !== token;
  state.guestPushTokens = state.guestPushTokens.filter(others);
  for (const user of Object.values(state.users)) user.pushTokens = user.pushTokens.filter(others);
}
