import { inject, Injectable } from '@angular/core';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import { EquipmentsApiSource } from '@app/data/api-sources/equipments.api-source';
import { IssuesApiSource } from '@app/data/api-sources/issues.api-source';
import { QrScannerEquipmentsApiSource } from '@app/data/api-sources/qr-scanner-equipments.api-source';
import type { Equipment } from '@app/models/equipment';
import type { Issue } from '@app/models/issue';
import { CodeScannerService } from './code-scanner.service';

export enum ScannedLinkType {
  Issue,
  Equipment,
  /** The link holds the token of a public tag instead of a number. */
  PublicQrEquipment,
}

export interface ScannedLink {
  type: ScannedLinkType;
  recordId: string;
}

export type FoundRecord =
  /** `issue` is missing when the ticket could not be loaded. */
  | { type: ScannedLinkType.Issue; issue?: Issue | null }
  | {
      type: ScannedLinkType.Equipment | ScannedLinkType.PublicQrEquipment;
      equipment: RecordAnswer<Equipment>;
    };

export interface ScannedRecord {
  scannedText: string;
  /** Missing when the text is no link to a record. */
  found?: FoundRecord;
}

/** Tried in this order. Only the scheme and the end are checked, since an account may have any host. */
const LINKS_REGEXP: readonly (readonly [ScannedLinkType, RegExp])[] = [
  [ScannedLinkType.Issue, /^https:\/\/.*\/issues\/([0-9]+)$/],
  [ScannedLinkType.Equipment, /^https:\/\/.*\/equipments\/([0-9]+)$/],
  [ScannedLinkType.PublicQrEquipment, /^https:\/\/.*\/qr_tags\/(.+)$/],
];

/** Finds the record to which a printed code or a tag links. */
@Injectable({ providedIn: 'root' })
export class ScannedLinkResolver {
  private readonly codeScannerService = inject(CodeScannerService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly openScreen = inject(OpenScreen);
  private readonly issuesApiSource = inject(IssuesApiSource);
  private readonly equipmentsApiSource = inject(EquipmentsApiSource);
  private readonly qrScannerEquipmentsApiSource = inject(QrScannerEquipmentsApiSource);

  /** Returns nothing when nothing was scanned, or when the agent has left meanwhile. */
  async scanAndFindRecord(): Promise<ScannedRecord | undefined> {
    const scannedText = await this.codeScannerService.scan();
    if (!scannedText) return undefined;
    const left = this.openScreen.signal;
    const found = await this.loaderProvider.during(() => this.findRecord(scannedText));
    return left.aborted ? undefined : { scannedText, found };
  }

  async findRecord(text: string): Promise<FoundRecord | undefined> {
    const link = this.parseLink(text);
    return link && this.fetchRecord(link);
  }

  parseLink(text: string): ScannedLink | undefined {
    for (const [type, pattern] of LINKS_REGEXP) {
      const recordId = pattern.exec(text)?.[1];
      // "." and ".." would change the path of the request, however they are encoded.
      if (recordId) return /^\.{1,2}$/.test(recordId) ? undefined : { type, recordId };
    }
    return undefined;
  }

  async fetchRecord({ type, recordId }: ScannedLink): Promise<FoundRecord> {
    switch (type) {
      case ScannedLinkType.Issue:
        return { type, issue: foundRecord(await this.issuesApiSource.getIssue(Number(recordId))) };
      case ScannedLinkType.Equipment:
        return { type, equipment: await this.equipmentsApiSource.getEquipment(Number(recordId)) };
      case ScannedLinkType.PublicQrEquipment:
        return { type, equipment: await this.qrScannerEquipmentsApiSource.getEquipmentByQrToken(recordId) };
    }
  }
}
