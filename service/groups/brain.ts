import { brainResult } from '../../src/api/shapes/brain';
import { momentOf, signedIn, type Api } from '../http';
import { readBody } from '../input';
import { brainProfile, brainProgress } from '../rules/brain';

export function addBrain(api: Api) {
  api.get('/quiz/brain/progress', signedIn, (c) =>
    c.json({ success: true, progress: brainProgress(c.var.me.brainResults) }),
  );

  api.get('/quiz/brain/profile', signedIn, (c) =>
    c.json({ success: true, ...brainProfile(c.var.me.brainResults) }),
  );

  api.post('/quiz/brain/result', signedIn, async (c) => {
    c.var.me.brainResults.push({ ...(await readBody(c, brainResult)), playedAt: momentOf(c) });
    return c.json({ success: true });
  });
}
