import { decodeEntities } from './entities';
import { textOf } from './fields';

/**
 * A title of the syllabus as it is compared and shown: the service writes some with HTML entities, or with blanks at the
 * ends. Requests and stored records keep its spelling.
 */
export const plainTitle = (title: unknown): string => decodeEntities(textOf(title)).trim();
