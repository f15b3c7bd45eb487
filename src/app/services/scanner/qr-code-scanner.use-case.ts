import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { foundRecord } from '@app/core/records/record-answer';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { ScannedLinkResolver, ScannedLinkType, type ScannedRecord } from './scanned-link.resolver';

type Route = [path: string, parameters: Record<string, string>] | [path: string, issue: number];

const EQUIPMENTS_PATH = '/qr-scanner-equipments';

/** Scans a code and opens the record that it links to. With any other text it searches the equipment. */
@Injectable({ providedIn: 'root' })
export class QrCodeScannerUseCase {
  private readonly networkService = inject(NetworkService);
  private readonly scannedLinkResolver = inject(ScannedLinkResolver);
  private readonly session = inject(SignedInSession);
  private readonly menuController = inject(MenuController);
  private readonly navController = inject(NavController);

  async execute(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { ended } = this.session;
    const record = await this.scannedLinkResolver.scanAndFindRecord();
    const route = record && this.routeTo(record);
    if (!route || ended.aborted) return;
    await this.menuController.close();
    await this.navController.navigateForward(route);
  }

  private routeTo({ scannedText, found }: ScannedRecord): Route | undefined {
    if (!found) return [EQUIPMENTS_PATH, { searchString: scannedText }];
    if (found.type === ScannedLinkType.Issue) {
      return found.issue ? ['/issues', found.issue.sequential_id] : undefined;
    }
    // After a failure, of which the agent has been told, nobody knows whether there is such equipment.
    if (!found.equipment) return undefined;
    return [EQUIPMENTS_PATH, { equipment: JSON.stringify(foundRecord(found.equipment) ?? null) }];
  }
}
