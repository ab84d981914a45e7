import type { DataRouter } from "react-router";
import { showFullScreenDialog2 } from "@/config/themes/overlay/overlay";
import type { GatePages } from "@/utils/services/brand/AccountGate";

const setUp = "/login/mfa";

/** The pages that an account has to pass before the app goes on. */
export const createGatePages = (router: DataRouter): GatePages => ({
  async consent(notice) {
    const { PrivacyConsentPage } = await import("@/modules/privacy/PrivacyConsentPage");
    await showFullScreenDialog2((close) => <PrivacyConsentPage notice={notice} onDone={() => close()} />, {
      held: true,
    });
  },

  async twoStepSetUp() {
    await router.navigate(`${setUp}Configure?force=true`);
    await new Promise<void>((done) => {
      const stop = router.subscribe(({ location }) => {
        if (location.pathname.startsWith(setUp)) return;
        stop();
        done();
      });
    });
  },
});
