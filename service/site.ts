import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Hono } from 'hono';
import { cors } from 'hono/cors';
import { expo as app } from '../app.json';
import type { Env } from './http';

const folder = join(__dirname, 'content', 'sample');
const drawings = new Map(
  readdirSync(folder).map((name) => [name, readFileSync(join(folder, name), 'utf8')]),
);

/** The newest release is the one that this project builds. There is no package of it to download. */
const release = {
  versionCode: app.android.versionCode,
  versionName: app.version,
  apk: '/app.apk',
  sizeMB: 0,
  releasedAt: '2026-12-15',
  highlights: [
    'Answers given without a connection are kept and sent later',
    'Whole subjects as books that can be read offline',
    'Your own mistakes come back until you master them',
    'A new test every week',
  ],
};

/** What the web site has besides the app: open to every page, with no sign-in. */
export function addSite(web: Hono<Env>) {
  web.use('/app-version.json', cors());
  web.get('/app-version.json', (c) => c.json(release, 200, { 'Cache-Control': 'no-store' }));
  web.get(release.apk, (c) => c.text('No package has been built.', 404));

  web.use('/sample/*', cors());
  web.get('/sample/:name', (c) => {
    const drawing = drawings.get(c.req.param('name'));
    return drawing ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml' }) : c.notFound();
  });
}
