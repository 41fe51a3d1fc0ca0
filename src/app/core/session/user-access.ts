import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { takeUntil } from 'rxjs';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { HttpOauth } from '../requests/http-oauth';
import { CachedListsOwner } from './cached-lists-owner';
import { LanguageChoice } from '../language/language-choice';
import { stopSignIn } from './stop-sign-in';
import type { UserProfile } from './user-profile';
import { UserState } from './user-state';

/** Loads who the user is and what they may do. */
@Service()
export class UserAccess {
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly user = inject(UserState);
  private readonly language = inject(LanguageChoice);
  private readonly lists = inject(CachedListsOwner);

  async getUserAccess(): Promise<UserProfile | undefined> {
    await this.language.sent();
    const request = this.http.get<UserProfile>(`${environment.OVK_URL}user/operation`);
    return answerOf(request.pipe(takeUntil(this.user.forgotten)));
  }

  /** `answer` may have been asked for earlier. */
  async loadAppUserProfile(answer = this.getUserAccess()): Promise<void> {
    const showNoAccess = () => this.router.navigateByUrl('/generalError/10001');
    const profile = await answer.catch((failure: unknown) => stopSignIn(failure, showNoAccess));
    // The wrapper has opened the page that says what is wrong, and another one would hide it; or the user has left.
    if (profile === undefined) throw new Error();
    if (!profile) stopSignIn(profile, showNoAccess);
    await this.lists.changeTo(profile.aamId);
    this.user.setUser(this.language.applyTo(profile));
    this.language.send();
  }

  async setPermissions(): Promise<void> {
    const codes = this.user.currentUser.value.operationCodeList ?? [];
    this.user.setPermissions(codes);
    if (codes.length) return;
    stopSignIn(undefined, () => this.router.navigateByUrl('/generalError/noAccessToModules'));
  }
}
