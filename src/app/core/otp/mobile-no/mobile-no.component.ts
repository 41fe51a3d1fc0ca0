import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiInputFieldModule } from '../../../kit/fields/input-field/tqui-input-field.module';
import { TquiPopoverSelectFieldModule } from '../../../kit/fields/popover-select-field/tqui-popover-select-field.module';
import { CustomButtonComponent } from '../../custom-button/custom-button.component';
import { KeyboardSafeareaDirective } from '../../pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../navbar/navbar.component';
import { onVisit } from '../../pages/on-visit';
import type { MobileInfo } from '../../session/device-info';
import { OtpService } from '../../session/otp.service';
import { NavbarIcon } from '../../settings/enumerations';
import { getLocalRecord, setLocalItem } from '../../settings/local-item';
import { WayBack } from '../../pages/way-back';

const FIRST_TIME: MobileInfo = { regionCode: '+852', contactNo: '' };

/** Asks for the number to which a passcode is sent. */
@Component({
  selector: 'app-mobile-no',
  imports: [
    CustomButtonComponent,
    IonContent,
    IonHeader,
    KeyboardSafeareaDirective,
    NavbarComponent,
    TquiInputFieldModule,
    TquiPopoverSelectFieldModule,
    TranslatePipe,
  ],
  templateUrl: './mobile-no.component.html',
  styleUrl: '../otp.scss',
})
export class MobileNoComponent {
  private readonly otpService = inject(OtpService);
  private readonly wayBack = inject(WayBack);

  protected readonly leftIcon = NavbarIcon.Close;
  protected readonly regions = ['+852', '+86'].map((code) => ({ key: code, label: code }));

  protected readonly mobileInput = signal(FIRST_TIME);
  protected readonly region = computed(
    () => this.regions.find(({ key }) => key === this.mobileInput().regionCode) ?? null,
  );
  protected readonly isSubmitting = signal(false);
  protected readonly canGetCode = computed(() => this.mobileInput().contactNo !== '' && !this.isSubmitting());

  constructor() {
    onVisit({
      address: '/otp/mobile',
      enter: () => {
        this.mobileInput.set({ ...FIRST_TIME, ...getLocalRecord<MobileInfo>('mobile_info') });
        this.isSubmitting.set(false);
      },
    });
  }

  protected goBack(): void {
    void this.wayBack.up();
  }

  protected onInputChange(event: Event): void {
    this.keep({ contactNo: (event.currentTarget as HTMLInputElement).value });
  }

  protected onDropDownChange(selectedKey = FIRST_TIME.regionCode): void {
    this.keep({ regionCode: selectedKey });
  }

  protected async onGetCode(): Promise<void> {
    const { regionCode, contactNo } = this.mobileInput();
    this.isSubmitting.set(true);
    // A failure has been shown by the time it arrives here.
    await this.otpService.getPassCode(regionCode, contactNo).catch(() => undefined);
    this.isSubmitting.set(false);
  }

  private keep(change: Partial<MobileInfo>): void {
    this.mobileInput.update((info) => ({ ...info, ...change }));
    setLocalItem('mobile_info', JSON.stringify(this.mobileInput()));
  }
}
