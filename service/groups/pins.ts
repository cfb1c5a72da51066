import { pinToggle } from '../../src/api/shapes/home';
import { momentOf, ownRecords, signedIn, type Api } from '../http';
import { readBody } from '../input';
import { refuse } from '../refusal';

const MAX_PINS = 5;

export function addPins(api: Api) {
  api.get('/pins', signedIn, (c) => c.json({ success: true, data: ownRecords(c).pins }));

  api.post('/pins/toggle', signedIn, async (c) => {
    const pin = await readBody(c, pinToggle);
    const records = ownRecords(c);
    const others = records.pins.filter(
      ({ section, itemKey }) => section !== pin.section || itemKey !== pin.itemKey,
    );
    const pinned = others.length === records.pins.length;
    if (pinned) {
      if (others.filter(({ section }) => section === pin.section).length >= MAX_PINS) {
        refuse(400, `You can pin up to ${MAX_PINS} items here. Unpin one first.`);
      }
      // The newest stands first.
      others.unshift({ ...pin, createdAt: momentOf(c) });
    }
    records.pins = others;
    return c.json({ success: true, pinned });
  });
}
