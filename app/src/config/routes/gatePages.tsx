import { showFullScreenDialog2 } from "@/config/themes/overlay/overlay";
import type { GatePages } from "@/utils/services/brand/AccountGate";

/** The pages that people have to complete before the app goes on. */
export const gatePages: GatePages = {
  async consent(notice) {
    const { PrivacyConsentPage } = await import("@/modules/privacy/PrivacyConsentPage");
    await showFullScreenDialog2((close) => <PrivacyConsentPage notice={notice} onDone={() => close()} />, {
      held: true,
    });
  },

  async twoStepSetUp() {
    const { ForcedTwoFactorPage } = await import("@/modules/two_step/TwoFactorPage");
    await showFullScreenDialog2((close) => <ForcedTwoFactorPage onDone={() => close()} />, { held: true });
  },
};
