import { computed, Directive, inject, input } from '@angular/core';
import { type Address, Ways } from '@app/services/permissions/ways.service';
import { NavController } from '@ionic/angular/nav-controller';

/** Makes a name the way to its record, or leaves it a mere name where the agent can't go there. */
@Directive({
  selector: 'a[wayTo]',
  host: {
    '[attr.href]': 'way()',
    '[style.color]': "way() ? null : 'inherit'",
    '(click)': 'follow($event)',
  },
})
export class WayToDirective {
  private readonly navController = inject(NavController);
  private readonly ways = inject(Ways);

  readonly wayTo = input.required<Address>();

  protected readonly way = computed(() => this.ways.to(this.wayTo()));

  /** What lies around the name must not open, too. */
  protected follow(tap: Event): void {
    const way = this.way();
    if (!way) return;
    tap.preventDefault();
    tap.stopPropagation();
    void this.navController.navigateForward(way);
  }
}
