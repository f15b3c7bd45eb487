import type { DivIcon, Icon, LatLng, LeafletMouseEvent, Marker } from 'leaflet';

/** In degrees. */
export type Position = [latitude: number, longitude: number];

export interface MapMarker {
  position: Position;
  /** Whatever the one who handles the taps needs. */
  metadata?: { id: number; markerType: string };
  bindPopup?: boolean;
  isCurrentUser?: boolean;
  user_id?: number;
  user_name?: string;
  formatted_received_at?: string;
}

export interface MarkersCluster {
  getAllChildMarkers(): Marker[];
  /** The corners of the area that the markers cover. */
  getConvexHull(): LatLng[];
}

export type ClusterClickEvent = Omit<LeafletMouseEvent, 'layer'> & { layer: MarkersCluster };

/** Markers that are drawn, clustered and replaced together. */
export interface MapMarkersGroup {
  /** Tells the groups of a map apart. */
  markerType: string;
  collection?: readonly MapMarker[];
  createSingleMarkerIcon: (marker: MapMarker) => Icon | DivIcon;
  clusters?: boolean;
  /** The first view shows all markers of such groups. */
  forCenterMap?: boolean;
  centerOnMarkerClick?: boolean;
  createClusterCustomIcon?: (cluster: MarkersCluster) => DivIcon;
  /** For the ear. */
  clusterLabel?: (cluster: MarkersCluster) => string;
  handleMarkerClick?: (event: LeafletMouseEvent, metadata: MapMarker['metadata']) => void;
  handleClusterClick?: (event: ClusterClickEvent) => void;
}
