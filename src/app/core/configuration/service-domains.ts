import type { BuildSettings } from './build-settings.type';

const MOBILE_SUBDOMAIN = 'clients';
const TOP_LEVELS = ['ru', 'com'];

/** The accounts of one environment share one host for the mobile API and name themselves in a header. */
export function mobileHostUrl(serviceDomain: string): string {
  return `https://${MOBILE_SUBDOMAIN}.${serviceDomain}/`;
}

/** The domains below which the service keeps its accounts. */
export function serviceDomains({ serviceLabel, stagingLabel }: BuildSettings): string[] {
  return [serviceLabel, stagingLabel].flatMap((label) => TOP_LEVELS.map((top) => `${label}.${top}`));
}

export function defaultServiceDomain({ serviceLabel }: BuildSettings): string {
  return `${serviceLabel}.ru`;
}
