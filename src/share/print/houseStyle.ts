import { BRAND_URL, BRAND_SITE_URL, SOCIAL_URLS, SUPPORT_EMAIL } from '../../core/config';
import { element, esc } from './markup';

// Printed fragments have inline styles, so that each can be read and moved on its own.

export const INK = { text: '#16161a', soft: '#52525b', faint: '#8a8a94', rule: '#e2e2e8' };

/** A strong colour and a pale background. */
export interface Accent {
  ink: string;
  tint: string;
}

export const ACCENT = {
  brand: { ink: '#4338ca', tint: '#eef0fd' },
  mnemonic: { ink: '#4338ca', tint: '#eef0fd' },
  trap: { ink: '#be123c', tint: '#fdeef1' },
  table: { ink: '#0f766e', tint: '#e6f4f1' },
  flash: { ink: '#b45309', tint: '#fdf3e7' },
  blocks: { ink: '#0369a1', tint: '#eaf4fb' },
  question: { ink: '#1d4ed8', tint: '#eaf0fe' },
  answer: { ink: '#047857', tint: '#e9f6f0' },
} satisfies Record<string, Accent>;

/** Font sizes in pixels. */
export const TYPE = { body: 12.5, bodyTight: 12, small: 11, micro: 9, h2: 15, h3: 13.5 };

/** The head of the document. The subtitle and the meta line may be empty. */
export function masthead({
  title,
  subtitle,
  meta,
}: Record<'title' | 'subtitle' | 'meta', string>): string {
  // `pre-wrap` keeps the double spaces between the parts of both lines.
  const line = 'margin:4px 0 0;white-space:pre-wrap';
  return `
<header style="margin:0 0 16px;padding:0 0 10px;border-bottom:1px solid ${INK.rule}">
  <div style="height:5px;border-radius:3px;background:${ACCENT.brand.ink}"></div>
  <h1 style="margin:12px 0 0;font-size:22px;font-weight:800;line-height:1.3;color:${INK.text}">${esc(title)}</h1>
  ${element('p', `${line};font-size:${TYPE.small}px;font-weight:600;color:${ACCENT.brand.ink}`, esc(subtitle))}
  ${element('p', `${line};font-size:${TYPE.micro}px;color:${INK.faint}`, esc(meta))}
</header>`;
}

const SOCIALS = [
  ['YouTube', SOCIAL_URLS.youtube],
  ['Instagram', SOCIAL_URLS.instagram],
  ['Telegram', SOCIAL_URLS.telegram],
  ['X', SOCIAL_URLS.x],
  ['Facebook', SOCIAL_URLS.facebook],
  ['Threads', SOCIAL_URLS.threads],
  ['WhatsApp', SOCIAL_URLS.whatsapp],
] as const;

export function colophon(): string {
  const link = (label: string, url: string, color: string) =>
    `<a href="${esc(url)}" style="color:${color};text-decoration:none">${esc(label)}</a>`;
  const socials = SOCIALS.map(([label, url]) => link(label, url, INK.faint)).join(' · ');
  const line = `margin:4px 0 0;font-size:${TYPE.micro}px`;
  return `
<footer style="margin:22px 0 0;padding:10px 0 0;border-top:2px solid ${ACCENT.brand.ink};text-align:center;break-inside:avoid">
  <p style="margin:0;font-size:${TYPE.bodyTight}px;font-weight:800;color:${ACCENT.brand.ink}">Corvanta</p>
  <p style="${line}">${link(BRAND_URL, BRAND_SITE_URL, INK.soft)}</p>
  <p style="${line};color:${INK.faint}">${socials}</p>
  <p style="${line};color:${INK.faint}">${esc(SUPPORT_EMAIL)}</p>
</footer>`;
}

/** The title of a whole section, above a short bar. */
export const sectionTitle = (text: string, accent: Accent) => `
<h2 style="margin:22px 0 10px;font-size:${TYPE.h2}px;font-weight:800;color:${INK.text}">${esc(text)}
  <span style="display:block;width:40px;height:3px;margin:4px 0 0;background:${accent.ink}"></span>
</h2>`;

/** The heading of a list with the number of its entries. */
export const sectionHeading = (name: string, count: number, { ink }: Accent) => `
<p style="margin:16px 0 8px;padding:0 0 3px;border-bottom:2px solid ${ink};font-size:${TYPE.h3}px;font-weight:800;letter-spacing:0.4px;color:${ink};break-after:avoid">${esc(name)} (${count})</p>`;

/** A tinted panel around some HTML. */
export const panel = (html: string, { ink, tint }: Accent) => `
<div style="margin:0 0 8px;padding:7px 10px;border-left:3px solid ${ink};border-radius:0 4px 4px 0;background:${tint};break-inside:avoid">${html}</div>`;
