import { TestBed } from '@angular/core/testing';
import type { Equipment } from '@app/models/equipment';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { EquipmentsListItemCardComponent } from './equipments-list-item-card.component';

const pump = {
  ...{ id: 109, sequentialId: 9, displayName: 'Pump', serialNumber: 'SN-1', inventoryNumber: null },
  company: { id: 105, sequentialId: 5, name: 'Acme', active: true },
};

function show(equipment: Partial<Equipment> = {}, inputs: Record<string, boolean> = {}) {
  const opened: string[] = [];
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      new KitServicesFake().provide(),
      {
        provide: PageLinks,
        useValue: { to: (parts: unknown[]) => `/${parts.join('/').replace(/^\/+/, '')}` },
      },
      { provide: NavController, useValue: { navigateForward: (address: string) => opened.push(address) } },
    ],
  });
  const fixture = TestBed.createComponent(EquipmentsListItemCardComponent);
  fixture.componentRef.setInput('equipment', { ...pump, ...equipment });
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.componentInstance.deleteEquipment.subscribe(() => opened.push('delete'));
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  return { host, opened, tap: (selector: string) => host.querySelector<HTMLElement>(selector)!.click() };
}

describe('app-equipments-list-item-card', () => {
  it.each([
    [undefined, ['/equipments/9']],
    [null, ['/equipments/9']],
    [true, ['/equipments/9']],
    [false, []],
  ])('opens the item unless its card is closed: %s', (canShowCard, addresses) => {
    const { host, opened } = show({ canShowCard });
    host.click();
    expect(opened).toEqual(addresses);
  });

  it('leaves the taps on its links and its button to them', () => {
    const { host, opened, tap } = show({}, { removable: true });
    expect(host.querySelector('a')?.getAttribute('href')).toBe('/companies/5');
    tap('a');
    tap('[data-testid=delete]');
    expect(opened).toEqual(['/companies/5', 'delete']);
  });

  it('shows the numbers that there are, in full form only', () => {
    const numbersOf = (compact: boolean) =>
      [...show({}, { compact }).host.querySelectorAll('lib-fact')].map(
        ({ lastChild }) => lastChild?.textContent,
      );
    expect(numbersOf(false)).toEqual(['SN-1']);
    TestBed.resetTestingModule();
    expect(numbersOf(true)).toEqual([]);
  });
});
