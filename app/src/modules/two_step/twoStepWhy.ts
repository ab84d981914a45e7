import { S } from "@/generated/S";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { whyRefused } from "@/utils/services/brand/whyNotDone";

export const twoStepWhy = (error: unknown): string => {
  const refusals = {
    code_format: S.tfEnterCode,
    setup_expired: S.tfwSetupExpired,
    wrong_code: S.tfwWrongCode,
    two_factor_unavailable: S.tfNotYetBody,
    two_factor_not_set_up: S.tfwNotSetUp,
    two_factor_required: S.tfStaysOn,
    demo_off: S.tfwDemo,
    too_many: S.tfwTooMany,
    forbidden: S.tfwForbidden,
  };
  const status = error instanceof KestrinBackendException ? error.status : undefined;
  const why = whyRefused(error, refusals, status === 401 ? S.tfwSignIn : S.cmSomethingWrong);
  return status === 403 && why === S.cmNoAccess ? S.tfwForbidden : why;
};
