import { TestBed } from '@angular/core/testing';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssueEquipmentsRepository } from '@app/data/repositories/issue-equipments.repository';
import type { IssueEquipment } from '@app/models/issue';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { EquipmentsPresenterComponent } from './equipments-presenter.component';

const equipment = (id: number) => ({ id, sequential_id: id, display_name: `Pump ${id}` }) as IssueEquipment;

it('unfolds what the phone has of a ticket’s equipment, and the server’s in its place unless it is outdated', async () => {
  let speak!: (answer: IssueEquipment[]) => void;
  const getEquipments = async () => ({
    value: [equipment(1)],
    isCopy: true,
    later: new Promise<IssueEquipment[]>((resolve) => (speak = resolve)),
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      new KitServicesFake().provide(),
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: IssueEquipmentsRepository, useValue: { getEquipments } },
    ],
  });
  const fixture = TestBed.createComponent(EquipmentsPresenterComponent);
  const host = fixture.nativeElement as HTMLElement;
  const expectCount = (count: number) =>
    vi.waitFor(() => expect(host.querySelectorAll('lib-equipment-item')).toHaveLength(count));
  const changeTotal = async (total: number) => {
    fixture.componentRef.setInput('equipmentsTotal', total);
    await fixture.whenStable();
  };
  const tap = () => host.querySelector('button')!.click();
  fixture.componentRef.setInput('issueSequentialId', 7);
  await changeTotal(2);

  tap();
  await expectCount(1);
  speak([equipment(1), equipment(2)]);
  await expectCount(2);

  await changeTotal(3);
  tap();
  await expectCount(1);
  await changeTotal(4);
  speak([equipment(1), equipment(2), equipment(3)]);
  await expectCount(0);
  tap();
  await expectCount(1);
});
