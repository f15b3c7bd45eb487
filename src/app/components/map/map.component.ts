import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  input,
  type OnChanges,
  type OnDestroy,
  type SimpleChanges,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import type { MapMarkersGroup, Position } from '@app/services/maps/map-marker';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { control, Map as MapView } from 'leaflet';
import { isDeepEqual } from './deep-equal';
import { LocationArrowIconComponent } from './location-arrow-icon.component';
import { MapTiles } from './map-tiles';
import { MarkerLayers } from './marker-layers';

const FIT_DELAY_MS = 500;
const FIT_MARGIN_PX = 30;
const ZOOM_MS = 300;

/** Draws groups of markers on tiles of the public map. */
@Component({
  selector: 'map',
  imports: [ClickGeneratedLinkDirective, LibIconButtonComponent, LocationArrowIconComponent, TranslatePipe],
  templateUrl: './map.component.html',
  styleUrl: './map.component.css',
  // The map library draws elements that don't have the component's style attributes.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapComponent implements AfterViewInit, OnChanges, OnDestroy {
  private readonly translate = inject(TranslateService);

  readonly markers = input.required<readonly MapMarkersGroup[]>();
  readonly defaultPosition = input<Position>();
  readonly withFocusOnCurrentLocationButton = input(false);
  readonly getCurrentLocation = input<() => Promise<Position | undefined>>();

  private readonly defaultZoom = 13;
  private readonly maxZoom = 17;
  private readonly opacity = 0.65;
  private readonly defaultCoordinate: Position = [55.751244, 37.618423];
  private readonly openStreetMapsUrl = 'https://{s}.tile.openstreetmap.org/{z}/{x}/{y}.png';

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private map?: MapView;
  private layers?: MarkerLayers;
  private fitting?: ReturnType<typeof setTimeout>;

  ngAfterViewInit(): void {
    this.initMap();
  }

  ngOnChanges({ markers }: SimpleChanges): void {
    if (!this.map) return;
    this.map.invalidateSize();
    const previous = markers?.previousValue as readonly MapMarkersGroup[] | undefined;
    if (previous && !isDeepEqual(previous, this.markers())) {
      this.layers?.loadMarkers(this.markers(), previous);
    }
  }

  ngOnDestroy(): void {
    clearTimeout(this.fitting);
    const { map } = this;
    // The library ends a zoom by a timer, which still needs the map.
    setTimeout(() => map?.remove(), ZOOM_MS);
    // A position may still come after the map has gone.
    this.map = undefined;
  }

  protected async focusOnCurrentLocation(): Promise<void> {
    const position = await this.getCurrentLocation()?.();
    if (position) this.map?.setView(position, this.defaultZoom);
  }

  private initMap(): void {
    const bounds = this.getBounds();
    const isFitted = !this.defaultPosition() && bounds.length > 1;
    this.layers = new MarkerLayers(this.markers(), this.text('modals.employee-map.self-marker'));
    this.map = new MapView(this.container().nativeElement, {
      ...(!isFitted && { center: this.initMapCenter(bounds), zoom: this.defaultZoom }),
      maxZoom: this.maxZoom,
      bounceAtZoomLimits: false,
      zoomControl: false,
      layers: [this.createTiles(), ...this.layers.all],
    });
    this.map.attributionControl.setPrefix(false);
    this.map.addControl(this.createZoomButtons());
    this.layers.loadMarkers(this.markers());
    this.fitting = setTimeout(() => this.settle(isFitted ? bounds : undefined), FIT_DELAY_MS);
  }

  /** The map has its final size only after its page or modal has slid in. */
  private settle(bounds: Position[] | undefined): void {
    this.map?.invalidateSize();
    if (bounds) this.map?.fitBounds(bounds, { padding: [FIT_MARGIN_PX, FIT_MARGIN_PX] });
  }

  private getBounds(): Position[] {
    return this.markers()
      .filter(({ forCenterMap }) => forCenterMap)
      .flatMap(({ collection = [] }) => collection.map(({ position }) => position));
  }

  private initMapCenter(bounds: Position[]): Position {
    return this.defaultPosition() ?? bounds[0] ?? this.defaultCoordinate;
  }

  private createTiles(): MapTiles {
    return new MapTiles(this.openStreetMapsUrl, {
      maxZoom: this.maxZoom,
      opacity: this.opacity,
      attribution: this.text('pages.map.copyrights'),
    });
  }

  private createZoomButtons(): ReturnType<typeof control.zoom> {
    return control.zoom({
      position: 'bottomleft',
      zoomInTitle: this.text('components.map.zoom-in'),
      zoomOutTitle: this.text('components.map.zoom-out'),
    });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
