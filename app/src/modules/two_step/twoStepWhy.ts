/*
 * Gives people a sentence for each known failure of two-step sign-in.
 */
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/**
 * The keys are error codes from the server, except `401`, a status for replies whose code isn't
 * listed.
 */
export const twoStepWhy = (error: unknown): string =>
  whyNotDone(error, S.cmSomethingWrong, {
    code_format: S.tfEnterCode,
    setup_expired: S.tfwSetupExpired,
    wrong_code: S.tfwWrongCode,
    two_factor_unavailable: S.tfNotYetBody,
    two_factor_not_set_up: S.tfwNotSetUp,
    two_factor_required: S.tfStaysOn,
    demo_off: S.tfwDemo,
    too_many: S.tfwTooMany,
    forbidden: S.tfwForbidden,
    401: S.tfwSignIn,
  });
