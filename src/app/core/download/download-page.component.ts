import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppStoreLink } from '../settings/enumerations';

/** Leads people without the app to its store pages. Its texts stand in both languages, whatever the app speaks. */
@Component({
  selector: 'app-download-page',
  imports: [IonContent],
  templateUrl: './download-page.component.html',
  styleUrl: './download-page.component.scss',
})
export class DownloadPageComponent {
  protected readonly Google_APP_URL = AppStoreLink.Google;
  protected readonly Huawei_APP_URL = AppStoreLink.Huawei;
  protected readonly Google_QR_Code = signal('');
  protected readonly Huawei_QR_Code = signal('');

  constructor() {
    this.initQRCode().catch((error: unknown) => console.error(error));
  }

  private async initQRCode(): Promise<void> {
    const { default: qrCode } = await import('qrcode');
    this.Google_QR_Code.set(await qrCode.toDataURL(this.Google_APP_URL));
    this.Huawei_QR_Code.set(await qrCode.toDataURL(this.Huawei_APP_URL));
  }
}
