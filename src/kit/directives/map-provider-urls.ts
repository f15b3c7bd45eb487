/** Latitude and longitude. An address without a known position has empty or zero coordinates. */
export type Coordinates = readonly [number | null, number | null];

export interface MapProviderUrls {
  yandexMaps: string;
  doubleGis: string;
  googleMaps: string;
}

export function isPointKnown(coordinates: Coordinates | null | undefined): coordinates is [number, number] {
  return !!coordinates?.[0] && !!coordinates[1];
}

/** Links to the maps of several providers. A phone opens the provider's app if it has it. */
export function mapProviderUrls(
  address: string,
  coordinates: Coordinates | null | undefined,
): MapProviderUrls {
  const text = encodeURIComponent(address);
  if (!isPointKnown(coordinates)) {
    return {
      yandexMaps: `https://yandex.ru/maps/?z=17&text=${text}`,
      doubleGis: `https://2gis.ru/search/${text}`,
      googleMaps: `https://www.google.com/maps/search/?api=1&query=${text}`,
    };
  }
  const [latitude, longitude] = coordinates;
  return {
    yandexMaps: `https://yandex.ru/maps/?whatshere[point]=${longitude},${latitude}&whatshere[zoom]=17`,
    doubleGis: `https://2gis.ru/geo/${longitude},${latitude}`,
    googleMaps: `https://www.google.com/maps/search/?api=1&query=${latitude},${longitude}`,
  };
}
