import type { MapLinkSettings } from './map-link-settings';

const SIGNATURE = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };

/** Signed links show more details. Without a signature the link works too. */
export async function signedMapUrl(url: string, { clientId, signingKey }: MapLinkSettings): Promise<string> {
  if (!clientId || !signingKey) return url;
  const signedPart = `${url}&client=${clientId}`;
  try {
    return `${signedPart}&signature=${encodeURIComponent(await signData(signedPart, signingKey))}`;
  } catch (error) {
    console.debug('The map link stays unsigned', error);
    return url;
  }
}

async function signData(text: string, key: string): Promise<string> {
  const keyBytes = base64ToBytes(key.replace(/\s/g, ''));
  const privateKey = await crypto.subtle.importKey('pkcs8', keyBytes, SIGNATURE, false, ['sign']);
  const signature = await crypto.subtle.sign(SIGNATURE.name, privateKey, new TextEncoder().encode(text));
  return bytesToBase64(signature);
}

function base64ToBytes(text: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
}

function bytesToBase64(bytes: ArrayBuffer): string {
  return btoa(String.fromCharCode(...new Uint8Array(bytes)));
}
