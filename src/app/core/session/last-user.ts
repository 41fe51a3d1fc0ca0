import { inject, Service } from '@angular/core';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { isOutage } from '../requests/api-error';
import { firstOf, type Found, Reach } from '../requests/reach';
import { getLocalItem } from '../settings/local-item';
import { SessionTokens } from './session-tokens';
import { SignIn } from './sign-in';
import type { UserProfile } from './user-profile';
import { UserState } from './user-state';

/** Who has used the device last, and never signed out: while nobody answers a sign-in, the app can open for them. */
@Service()
export class LastUser {
  private readonly reach = inject(Reach);
  private readonly tokens = inject(SessionTokens);
  private readonly signIn = inject(SignIn);
  private readonly user = inject(UserState);
  private readonly dialogs = inject(CustomDialogService);

  /**
   * For the answer that a sign-in begins with. Who signs in the way they did last waits for it no longer than for any
   * other: true once the app has opened as without a network.
   */
  async opensWithout(answer: Promise<unknown>): Promise<boolean> {
    const found = await this.answerOrUser(answer);
    return !!found?.isKept && this.goOn();
  }

  /**
   * The same for a way in that anybody may take: the app opens only for who says that it's them. True when the answer has
   * come, and the sign-in goes on; false for who has gone on without it, or given up.
   */
  async isAnswered(answer: Promise<unknown>): Promise<boolean> {
    const found = await this.answerOrUser(answer);
    if (!found?.isKept) return true;
    const isThem = this.askWhether(found.value as UserProfile);
    const question = this.dialogs.options;
    try {
      const choice = await Promise.race([isThem, comes(answer)]);
      if (choice) await this.goOn();
      return choice === undefined;
    } finally {
      if (this.dialogs.options === question) this.dialogs.close();
    }
  }

  private answerOrUser(answer: Promise<unknown>): Promise<Found<unknown> | undefined> {
    const isSameWay = getLocalItem('loginType') === getLocalItem('currentLoginType');
    const known = async () => (isSameWay && this.tokens.canWait() ? this.user.last : undefined);
    return firstOf(this.reach.orKept(answer, known));
  }

  private askWhether({ displayName: name }: UserProfile): Promise<boolean> {
    return new Promise((resolve) =>
      this.dialogs.ask({
        // The answer may only be late.
        header: this.reach.isLost()
          ? { src: 'assets/icon/error-page/no-network.svg', text: 'COMMON.NO_NETWORK_CONNECTION' }
          : {},
        content: { text: 'LOGIN.GO_ON_AS', values: { name } },
        defaultBtn: { onClick: () => resolve(false) },
        primaryBtn: { text: 'LOGIN.GO_ON', onClick: () => resolve(true) },
        dialogWidth: '75vw',
      }),
    );
  }

  private goOn(): Promise<boolean> {
    this.tokens.takeUp();
    return this.signIn.enterApp();
  }
}

/** Done with the answer, also if it is a refusal. While there is none it waits. */
async function comes(answer: Promise<unknown>): Promise<undefined> {
  try {
    await answer;
  } catch (failure) {
    if (!isOutage(failure)) throw failure;
    await new Promise(() => undefined);
  }
}
