import boxes from './boxes.css';
import page from './page.css';
import card from './shareCard.css';

/** Shared images are drawn with it, too. */
export const STYLE: string = page + boxes + card;
