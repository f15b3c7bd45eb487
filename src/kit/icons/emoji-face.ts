/** A face for a rating, drawn from its outline and three features. */
interface EmojiFace {
  filterId: string;
  gradientId: string;
  features: string;
  gray?: boolean;
}

const EYE = 'M8.5 7.75c.7 0 1.25.8 1.25 1.75s-.55 1.75-1.25 1.75-1.25-.8-1.25-1.75.55-1.75 1.25-1.75Z';
const EYES = `<path d="${EYE}"/><path transform="translate(7)" d="${EYE}"/>`;

export const GREAT_FEATURES =
  '<path d="M8.5 7.25c1.4 0 2.4 1.2 2.4 2.75H9.4c0-.8-.4-1.25-.9-1.25s-.9.45-.9 1.25H6.1c0-1.55 1-2.75 2.4-2.75Zm7 0c1.4 0 2.4 1.2 2.4 2.75h-1.5c0-.8-.4-1.25-.9-1.25s-.9.45-.9 1.25h-1.5c0-1.55 1-2.75 2.4-2.75Z"/>' +
  '<path d="M6.5 12.75h11c0 3.6-2.3 6-5.5 6s-5.5-2.4-5.5-6Z"/>' +
  '<path fill="#FDFDFE" d="M7.9 13.75h8.2c-.06.53-.19 1.03-.37 1.5H8.27a6 6 0 0 1-.37-1.5Z"/>';
export const FINE_FEATURES = `${EYES}<path d="M8.5 14.75h7a.75.75 0 0 1 0 1.5h-7a.75.75 0 0 1 0-1.5Z"/>`;
export const SAD_FEATURES = `${EYES}<path d="M12 13.75c2.1 0 3.75 1 4.4 2.6a.75.75 0 0 1-1.4.55c-.4-1-1.5-1.65-3-1.65s-2.6.65-3 1.65a.75.75 0 0 1-1.4-.55c.65-1.6 2.3-2.6 4.4-2.6Z"/>`;

export function emojiFace({ filterId, gradientId, features, gray = false }: EmojiFace): string {
  const [light, dark, ink] = gray ? ['#E0E1E2', '#B7B9BB', '#1E1E1F'] : ['#FFF475', '#FFCC4D', '#4D4D4D'];
  return `
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
  <defs>
    <filter id="${filterId}" x="1.5" y="1.5" width="21" height="22.5" filterUnits="userSpaceOnUse">
      <feDropShadow dx="0" dy="1.5" stdDeviation="0" flood-color="#0D0D0E" flood-opacity=".04"/>
    </filter>
    <linearGradient id="${gradientId}" x1="12" y1="1.5" x2="12" y2="22.5" gradientUnits="userSpaceOnUse">
      <stop stop-color="${light}"/>
      <stop offset="1" stop-color="${dark}"/>
    </linearGradient>
  </defs>
  <g fill="${ink}" filter="url(#${filterId})">
    <path fill="url(#${gradientId})" d="M12 1.5a10.5 10.5 0 1 1 0 21 10.5 10.5 0 0 1 0-21Z"/>
    ${features}
  </g>
</svg>`.trim();
}
