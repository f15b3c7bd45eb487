import { avatar } from '../seed/avatar';
import type { Accounts } from '../state/accounts';
import type { PageFile } from './page-files';

const FLOOR = `<svg xmlns="http://www.w3.org/2000/svg" width="780" height="600" viewBox="0 0 780 600">
  <rect width="780" height="600" fill="#fff"/>
  <g fill="none" stroke="#9aa7b5" stroke-width="4">
    <rect x="10" y="10" width="760" height="580"/><path d="M265 10v180M515 10v180M10 205h760M265 220v180M515 220v180M10 400h760"/>
  </g>
</svg>`;

/** The files of the accounts. Whoever knows the address of a file can read it. */
export function openFile(accounts: Accounts, path: string): PageFile | undefined {
  const [, , owner, id] = path.split('/');
  if (owner === 'avatars') return { contentType: 'image/png', bytes: avatar(Number.parseInt(id)) };
  if (owner === 'plans') return { contentType: 'image/svg+xml', bytes: FLOOR };
  const file = accounts.find(owner)?.files.withId(Number(id));
  return file && { contentType: file.contentType, bytes: file.bytes };
}
