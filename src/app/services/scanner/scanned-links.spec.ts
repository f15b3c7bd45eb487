import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { NO_SUCH_RECORD } from '@app/core/records/record-answer';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { EquipmentsApiSource } from '@app/data/api-sources/equipments.api-source';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { QrScannerEquipmentsApiSource } from '@app/data/api-sources/qr-scanner-equipments.api-source';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { CodeScannerService } from './code-scanner.service';
import { QrCodeScannerUseCase } from './qr-code-scanner.use-case';
import { ScannedLinkResolver, ScannedLinkType } from './scanned-link.resolver';

const { Issue, Equipment, PublicQrEquipment } = ScannedLinkType;

describe('scanned links', () => {
  let scanned: string | undefined;
  let online: boolean;
  let steps: unknown[];

  beforeEach(() => {
    [online, steps] = [true, []];
    const overlay = async (work: () => Promise<unknown>) => {
      steps.push('loading');
      return work().finally(() => steps.push('loaded'));
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: NetworkService, useValue: { hasConnection: () => online } },
        { provide: CodeScannerService, useValue: { scan: () => Promise.resolve(scanned) } },
        { provide: LoaderProvider, useValue: { during: overlay } },
        {
          provide: IssuesApiSource,
          useValue: {
            getIssue: (number: number) => Promise.resolve(number === 42 ? { sequential_id: 42 } : undefined),
          },
        },
        { provide: EquipmentsApiSource, useValue: { getEquipment: (id: number) => Promise.resolve({ id }) } },
        {
          provide: QrScannerEquipmentsApiSource,
          useValue: { getEquipmentByQrToken: () => Promise.resolve(NO_SUCH_RECORD) },
        },
        { provide: MenuController, useValue: { close: () => Promise.resolve(steps.push('menu closed')) } },
        { provide: NavController, useValue: { navigateForward: (route: unknown) => steps.push(route) } },
      ],
    });
  });

  it.each<[text: string, type?: ScannedLinkType, recordId?: string]>([
    ['https://any.host/issues/42', Issue, '42'],
    ['https://a.test/equipments/17/issues/5', Issue, '5'],
    ['https://a.test/issues/5/equipments/17', Equipment, '17'],
    ['https://a.test/qr_tags/x/qr_tags/to/ken?a=1', PublicQrEquipment, 'to/ken?a=1'],
    ['https://a.test/qr_tags/..'],
    ['https://a.test/issues/42/'],
    ['https://a.test/issues/42?tab=1'],
    ['https://a.test/issues/42\n'],
    ['http://a.test/issues/42'],
    ['00-000417'],
  ])('reads %j', (text, type, recordId) => {
    const link = recordId && { type, recordId };
    expect(TestBed.inject(ScannedLinkResolver).parseLink(text)).toEqual(link);
  });

  it.each<[text: string | undefined, route?: unknown[]]>([
    ['https://a.test/issues/42', ['/issues', 42]],
    ['https://a.test/issues/43'],
    ['https://a.test/equipments/17', ['/qr-scanner-equipments', { equipment: '{"id":17}' }]],
    ['https://a.test/qr_tags/gone', ['/qr-scanner-equipments', { equipment: 'null' }]],
    ['00-000417', ['/qr-scanner-equipments', { searchString: '00-000417' }]],
  ])('opens what %j links to', async (text, route) => {
    scanned = text;
    await TestBed.inject(QrCodeScannerUseCase).execute();
    expect(steps).toEqual(['loading', 'loaded', ...(route ? ['menu closed', route] : [])]);
  });

  it('does nothing offline, or when nothing was scanned', async () => {
    scanned = undefined;
    await TestBed.inject(QrCodeScannerUseCase).execute();
    [online, scanned] = [false, '00-000417'];
    await TestBed.inject(QrCodeScannerUseCase).execute();
    expect(steps).toEqual([]);
  });
});
