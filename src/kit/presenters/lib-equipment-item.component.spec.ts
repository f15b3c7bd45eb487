import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { type EquipmentNode, LibEquipmentItemComponent } from './lib-equipment-item.component';

const node = (id: number, children: EquipmentNode[] = []): EquipmentNode => ({
  id,
  sequential_id: id + 100,
  display_name: `Equipment ${id}`,
  children,
});

async function show(canShowEquipment: boolean) {
  TestBed.configureTestingModule({ providers: new KitServicesFake().provide() });
  const fixture = TestBed.createComponent(LibEquipmentItemComponent);
  const host = fixture.nativeElement as HTMLElement;
  const events: unknown[] = [];
  fixture.componentInstance.openEquipmentInfo.subscribe((id) => events.push(id));
  fixture.componentInstance.equipmentToggled.subscribe(() => events.push('toggled'));
  fixture.componentRef.setInput('equipment', node(1, [node(2, [node(3)]), node(4)]));
  fixture.componentRef.setInput('canShowEquipment', canShowEquipment);
  await fixture.whenStable();
  return {
    fixture,
    events,
    names: () => [...host.querySelectorAll('.name')].map((name) => name.textContent.trim().at(-1)).join(''),
    async tap(selector: string, index: number) {
      host.querySelectorAll<HTMLElement>(selector)[index].click();
      await fixture.whenStable();
    },
  };
}

describe('lib-equipment-item', () => {
  it('opens level by level and reports the whole tree at its root', async () => {
    const { fixture, events, names, tap } = await show(true);
    expect(names()).toBe('1');
    await tap('.arrow', 0);
    expect(names()).toBe('124');
    await tap('.arrow', 1);
    await tap('.name', 2);
    expect(events).toEqual(['toggled', 'toggled', 103]);

    fixture.componentRef.setInput('equipment', node(5, [node(6)]));
    await fixture.whenStable();
    expect(names()).toBe('5');
  });

  it('opens and closes by the name where the equipment may not be shown', async () => {
    const { events, names, tap } = await show(false);
    await tap('.name', 0);
    expect([names(), events]).toEqual(['124', ['toggled']]);
  });
});
