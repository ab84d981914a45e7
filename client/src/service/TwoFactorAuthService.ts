import type { RequestConfig } from "../http/request";
import { listOf, optional } from "../model/read";
import {
  readAccountTwoFaSettings,
  readTwoFaAccountConfig,
  readTwoFaProviderInfo,
  twoFaProviderTypeFromString,
  type TwoFaAccountConfig,
  type TwoFaProviderType,
} from "../model/twoFactor";
import { nullIfNotFound } from "./nullIfNotFound";
import { RestService } from "./RestService";

const CONFIG = "/api/2fa/account/config";

const readProviderInfos = listOf(readTwoFaProviderInfo);
const readProviderTypes = listOf(twoFaProviderTypeFromString);
/** The server may answer a success with an empty reply. */
const readChanged = optional(readAccountTwoFaSettings);

/** Second factors: which ones sign-in offers, and which ones the account has set up. */
export class TwoFactorAuthService extends RestService {
  /** For a user who has entered the password, but not yet the code. */
  async getAvailableLoginTwoFaProviders(config?: RequestConfig) {
    return readProviderInfos(await this.requests.get("/api/auth/2fa/providers", { config }));
  }

  async requestTwoFaVerificationCode(providerType: TwoFaProviderType, config?: RequestConfig) {
    await this.requests.post("/api/auth/2fa/verification/send", { query: { providerType }, config });
  }

  async getAvailableTwoFaProviders(config?: RequestConfig) {
    return readProviderTypes(await this.requests.get("/api/2fa/providers", { config }));
  }

  /** `null` for an account that never had a second factor. */
  getAccountTwoFaSettings(config?: RequestConfig) {
    return nullIfNotFound(
      (reply) => (reply === "" ? null : readAccountTwoFaSettings(reply)),
      (config) => this.requests.get("/api/2fa/account/settings", { config }),
      config,
    );
  }

  async generateTwoFaAccountConfig(providerType: TwoFaProviderType, config?: RequestConfig) {
    const reply = await this.requests.post(`${CONFIG}/generate`, { query: { providerType }, config });
    return readTwoFaAccountConfig(reply);
  }

  /** Has the server send a code that proves that the new factor works. */
  async submitTwoFaAccountConfig(factor: TwoFaAccountConfig, config?: RequestConfig) {
    await this.requests.post(`${CONFIG}/submit`, { body: factor, config });
  }

  async verifyAndSaveTwoFaAccountConfig(
    factor: TwoFaAccountConfig,
    verificationCode?: string,
    config?: RequestConfig,
  ) {
    const query = verificationCode === undefined ? undefined : { verificationCode };
    return readChanged(await this.requests.post(CONFIG, { query, body: factor, config }));
  }

  async updateTwoFaAccountConfig(
    providerType: TwoFaProviderType,
    useByDefault = true,
    config?: RequestConfig,
  ) {
    const options = { query: { providerType }, body: { useByDefault }, config };
    return readChanged(await this.requests.put(CONFIG, options));
  }

  async deleteTwoFaAccountConfig(providerType: TwoFaProviderType, config?: RequestConfig) {
    return readChanged(await this.requests.delete(CONFIG, { query: { providerType }, config }));
  }
}
