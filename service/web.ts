import { serveStatic } from '@hono/node-server/serve-static';
import type { Hono } from 'hono';
import type { Env } from './http';

/** The browser build: every address that is no file opens the app. */
export function addWeb(web: Hono<Env>, root: string) {
  web.get('*', async (c, next) => {
    await next();
    // The names of these files carry a hash of their content.
    const lasting = c.res.ok && /^\/(_expo|assets)\//.test(c.req.path);
    c.header('Cache-Control', lasting ? 'public, max-age=31536000, immutable' : 'no-cache');
  });
  web.get('*', serveStatic({ root }));
  web.get('/_expo/*', (c) => c.notFound());
  web.get('/assets/*', (c) => c.notFound());
  web.get('*', serveStatic({ root, path: 'index.html' }));
}
