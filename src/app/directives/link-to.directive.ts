import { computed, Directive, inject, input } from '@angular/core';
import { type Address, PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';

/** Makes a name the way to its record, or leaves it a mere name where the agent can't go there. */
@Directive({
  selector: 'a[linkTo]',
  host: {
    '[attr.href]': 'link()',
    '[style.color]': "link() ? null : 'inherit'",
    '(click)': 'follow($event)',
  },
})
export class LinkToDirective {
  private readonly navController = inject(NavController);
  private readonly pageLinks = inject(PageLinks);

  readonly linkTo = input.required<Address>();

  protected readonly link = computed(() => this.pageLinks.to(this.linkTo()));

  /** What lies around the name must not open, too. */
  protected follow(tap: Event): void {
    const link = this.link();
    if (!link) return;
    tap.preventDefault();
    tap.stopPropagation();
    void this.navController.navigateForward(link);
  }
}
