import { LANGUAGES } from '../../src/app/core/language/language.ts';
import { ApiError } from '../api-error.ts';
import { done, type Family } from '../family.ts';

export const users: Family = {
  paths(api, { clock }) {
    api.get('/user/operation', ({ account }) => ({
      aamId: account.aamId,
      contactNo: account.contactNo,
      department: account.department,
      displayName: account.displayName,
      email: account.email,
      langPreference: account.langPreference,
      loginName: account.loginName,
      title: account.title,
      userId: account.userId,
      operationCodeList: account.operationCodeList,
    }));

    api.post<{ Body: { langPreference?: string } | null }>('/user/langPreferenceUpdate', (request) => {
      const language = request.body?.langPreference ?? '';
      if (!Object.hasOwn(LANGUAGES, language)) throw new ApiError(400, '40001', 'Unknown language');
      request.account.langPreference = language;
      return done;
    });

    for (const way of ['APP', 'WECHAT']) {
      api.post(`/user/upsertUserLastLoginTime/${way}`, ({ account }) => {
        account.lastLoginTime = clock.from();
        return done;
      });
    }
  },
};
