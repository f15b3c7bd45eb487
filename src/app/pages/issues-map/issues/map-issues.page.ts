import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IssuesListFrameComponent } from '@app/components/issues-list-frame/issues-list-frame.component';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import type { Position } from '@app/services/maps/map-marker';
import { MapIssuesViewModel } from './map-issues.view-model';

@Component({
  selector: 'app-map-issues-page',
  imports: [IssuesListFrameComponent],
  providers: [MapIssuesViewModel],
  hostDirectives: [SideMenuDirective],
  template: `
    <app-issues-list-frame
      title="pages.issues-map.issues.title"
      emptyText="pages.issues-map.issues.no-issues"
      [list]="vm.list"
      [sort]="vm.issuesSort()"
      [reload]="vm.getIssues"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapIssuesPage {
  protected readonly vm = inject(MapIssuesViewModel);

  constructor() {
    this.vm.bounds = parsedBounds(inject(ActivatedRoute).snapshot.paramMap.get('bounds'));
    this.vm.issueId = injectRouteNumber('issueId');
    void this.vm.getIssues();
  }
}

/** Checked, since anybody can write an address. */
function parsedBounds(text: string | null): Position[] {
  try {
    const bounds: unknown = JSON.parse(text ?? '');
    return Array.isArray(bounds) ? (bounds as Position[]) : [];
  } catch {
    return [];
  }
}
