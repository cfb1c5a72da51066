import boxes from './boxes.css';
import page from './page.css';
import card from './shareCard.css';

/** The styles of the page, and of the images that it draws for sharing. */
export const STYLE: string = page + boxes + card;
