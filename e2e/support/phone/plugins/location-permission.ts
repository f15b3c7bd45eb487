import type { LocationPermission, Phone } from '../phone';

/** Asks the agent, unless they have decided. For the background an iPhone asks once more, Android in its settings. */
export async function askForLocation(phone: Phone, wanted: 'when-in-use' | 'always'): Promise<void> {
  const { permissions, answers, system } = phone;
  const isForMore = wanted === 'always' && permissions.location === 'when-in-use';
  if (!isUnanswered(permissions.location) && !isForMore) return;
  if (isForMore && system === 'android') phone.leaveApp();
  const answer = answers.location === 'always' ? wanted : answers.location;
  permissions.location = await phone.ask(permissions.location, answer);
}

export function isLocationGranted({ permissions }: Phone): boolean {
  return permissions.location === 'when-in-use' || permissions.location === 'always';
}

export function isUnanswered(state: LocationPermission | 'granted'): boolean {
  return state.startsWith('prompt');
}
