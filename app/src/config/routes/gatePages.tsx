import type { createBrowserRouter } from "react-router";
import { showFullScreenDialog2 } from "@/config/themes/overlay/overlay";
import type { GatePages } from "@/utils/services/brand/AccountGate";

type Router = ReturnType<typeof createBrowserRouter>;

const setUp = "/login/mfa";

/** The pages that an account has to pass before the app goes on. */
export const createGatePages = (router: Router): GatePages => ({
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
