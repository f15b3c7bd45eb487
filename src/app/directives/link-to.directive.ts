import { computed, Directive, inject, input } from '@angular/core';
import { type Address, PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';

/** Makes a record's name a link, if the agent may open the record. Otherwise the name stays plain text. */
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

  /** Stopped, so that the row around the name doesn't open too. */
  protected follow(tap: Event): void {
    const link = this.link();
    if (!link) return;
    tap.preventDefault();
    tap.stopPropagation();
    void this.navController.navigateForward(link);
  }
}
