import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { QrScannerEquipmentsPage } from './qr-scanner-equipments.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: QrScannerEquipmentsPage }])] })
export class QrScannerEquipmentsModule {}
