import { Injectable } from '@angular/core';
import bell from '@fluentui/svg-icons/icons/alert_16_filled.svg';
import { DivIcon } from 'leaflet';

const MOST_SHOWN = 999;
const SIZE = 50;

/** Draws the icon for several tickets at one place. */
@Injectable({ providedIn: 'root' })
export class ClusterIconBuilder {
  clusterIcon(markersCount: number): DivIcon {
    return new DivIcon({
      className: '',
      iconSize: [SIZE, SIZE],
      html: `
        <svg class="issues-map-markers cluster-marker" viewBox="0 0 ${SIZE} ${SIZE}">
          <circle cx="50%" cy="50%" r="25%" fill="none" stroke="#4DAD33" stroke-width="19" />
          <circle cx="50%" cy="50%" r="37%" fill="white" />
          <g class="cluster-bell-icon" transform="translate(10.5 19) scale(0.75)">${bell}</g>
          <text class="cluster-text" x="65%" y="58%">${this.clusterText(markersCount)}</text>
        </svg>`,
    });
  }

  clusterText(markersCount: number): string {
    return markersCount > MOST_SHOWN ? '1k+' : String(markersCount);
  }
}
