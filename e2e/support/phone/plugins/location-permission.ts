import type { Phone } from '../phone';

/** Asks the agent, unless they have decided. For the background an iPhone asks once more, Android in its settings. */
export async function askForLocation(phone: Phone, wanted: 'when-in-use' | 'always'): Promise<void> {
  const { permissions, answers } = phone;
  const isDecided =
    permissions.location !== 'prompt' && !(wanted === 'always' && permissions.location === 'when-in-use');
  if (isDecided) return;
  permissions.location = await phone.ask(answers.location === 'always' ? wanted : answers.location);
}

export function isLocationGranted({ permissions }: Phone): boolean {
  return permissions.location === 'when-in-use' || permissions.location === 'always';
}
