import { inject, Service, signal } from '@angular/core';
import type { ParamMap } from '@angular/router';
import { tap } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import type { ApiError } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { isExternalAddress } from '../../core/session/start-address';
import { UserService } from '../../core/session/user.service';
import { permissionOf } from '../records/defect-kind';
import { type DefectSite, type SiteOption, siteOption } from '../places/defect-places';
import { DefectReportService } from '../defect-report.service';
import { DefectSites } from '../places/defect-sites';
import { InputAreaField, SinglePickerField } from '../form-field/form-field';
import { cachedReporter, cacheReporter, nobody, type Reporter, withAddress } from './reporter';

interface Start {
  readonly isNearMiss: boolean;
  /** Several people report from this device: each begins as the one who has signed in. */
  readonly isShared: boolean;
  readonly query: ParamMap;
}

/** Guards share the device and report through the public link: whoever reported last is nobody's business. */
const isKioskForm = (query: ParamMap): boolean => isExternalAddress() && !!query.get('kioskMode');

/** Who reports, as the first step of the wizard asks for it. */
@Service({ autoProvided: false })
export class ReporterForm {
  private readonly defects = inject(DefectReportService);
  private readonly allSites = inject(DefectSites);
  private readonly users = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly sitesRequest = new LatestRequest();
  private loadSites?: () => void;
  private keepsReporter = true;

  readonly staffName = new InputAreaField('DEFECT_REPORT.STAFF_NAME');
  readonly staffNo = new InputAreaField('DEFECT_REPORT.STAFF_NO');
  readonly contactNo = new InputAreaField('DEFECT_REPORT.CONTACT_NO', 100, 'tel');
  readonly email = new InputAreaField('DEFECT_REPORT.EMAIL', 100, 'email');
  readonly mo = new SinglePickerField(
    'DEFECT_REPORT.MO',
    'DEFECT_REPORT.SELECT_MO',
    'DEFECT_REPORT.SEARCH_MO',
    { request: this.sitesRequest, load: () => this.loadSites?.() },
  );
  readonly department = new InputAreaField('DEFECT_REPORT.DEPARTMENT');

  /** Those that this form offers. */
  readonly sites = signal<readonly DefectSite[]>([]);
  /** The site that the reporter belongs to; the defect may be at another one. */
  readonly office = signal<SiteOption | undefined>(undefined);

  /** Begins a report. The office follows with the sites; what is typed until then stays. */
  begin(start: Start): void {
    this.keepsReporter = !isKioskForm(start.query);
    const reporter = this.known(start);
    this.fill(reporter);
    this.loadSites = () => this.askForSites(start, reporter.mo[0]);
    this.loadSites();
  }

  /** Until the next report begins, there is nobody in the form. */
  clear(): void {
    this.fill(nobody);
  }

  /** Nobody waits for the sites any longer. */
  drop(): void {
    this.sitesRequest.drop();
  }

  /** One of the sites in the picker. */
  pick(key: number): void {
    const site = this.sites().find(({ id }) => id === key);
    this.choose(site && siteOption(site));
  }

  private choose(office: SiteOption | undefined): void {
    this.office.set(office);
    this.mo.value.set(office?.label ?? '');
    if (office) this.mo.errMsg.set('');
  }

  /** Whether the step is complete; says under each field what it lacks. */
  isValid(): boolean {
    const { staffName, staffNo, contactNo, mo, department, email } = this;
    if (this.sitesRequest.failure()) this.loadSites?.();
    const isEmail = !email.value() || email.value().includes('@');
    email.errMsg.set(isEmail ? '' : 'DEFECT_REPORT.INVALID_EMAIL_ADDRESS');
    const required = [staffName, staffNo, contactNo, mo, department].map((field) => field.isFilled());
    return isEmail && required.every(Boolean);
  }

  value(): Reporter {
    const office = this.office();
    return {
      staffName: this.staffName.value(),
      staffNo: this.staffNo.value(),
      contactNo: this.contactNo.value(),
      email: this.email.value(),
      department: this.department.value(),
      mo: office ? [office] : [],
    };
  }

  /** For the next report from this device. */
  save(): void {
    if (this.keepsReporter) cacheReporter(this.value(), this.users.currentUserInfo.userId);
  }

  private known({ isShared, query }: Start): Reporter {
    const { userId, displayName, contactNo, email, department } = this.users.currentUserInfo;
    const cached = isShared || !this.keepsReporter ? undefined : cachedReporter(userId);
    if (cached || isExternalAddress()) return withAddress(cached ?? nobody, query);
    return {
      ...nobody,
      staffName: displayName ?? '',
      contactNo: String(contactNo ?? ''),
      email: email ?? '',
      department: department ?? '',
    };
  }

  private fill({ staffName, staffNo, contactNo, email, department }: Reporter): void {
    this.staffName.value.set(staffName);
    this.staffNo.value.set(staffNo);
    this.contactNo.value.set(contactNo);
    this.email.value.set(email);
    this.department.value.set(department);
    this.sites.set([]);
    this.mo.items.set([]);
    this.mo.searchText.set('');
    this.choose(undefined);
    for (const field of [this.staffName, this.staffNo, this.contactNo, this.email, this.mo, this.department])
      field.errMsg.set('');
  }

  private askForSites(start: Start, known?: SiteOption): void {
    // The address names the office by its code.
    const siteCode = start.query.get('mo');
    this.sitesRequest.ask(this.sitesFor(start)).subscribe({
      next: (sites) => {
        const options = sites.map(siteOption);
        this.sites.set(sites);
        this.mo.items.set(options);
        this.choose(
          options.find((site) => (siteCode ? site.siteCode === siteCode : site.key === known?.key)),
        );
      },
      error: (failure: ApiError) => this.dialogs.showFailure(failure),
    });
  }

  private sitesFor({ isNearMiss, query }: Start) {
    const moduleType = 'DEFECT';
    // Without a session its address is a public link like any other.
    if (isKioskForm(query) && this.users.isSignedIn()) {
      const operationCode = permissionOf(isNearMiss, 'OVK_OP:cDefect');
      return this.defects.getAllSitesByACL({ operationCode, moduleType, active: true });
    }
    const active = { moduleType, activeBuilding: true, activeSite: true };
    if (isExternalAddress() && !isNearMiss) return this.defects.getExternalActiveSites(active);
    return this.defects.getAllSites(active).pipe(tap((sites) => this.allSites.mo.set(sites.map(siteOption))));
  }
}
