import { signInPages } from "@/core/auth/routes";
import { homePages } from "@/modules/home/routes";
import { shellPages } from "@/modules/shell/routes";

/**
 * The pages that the app can start with. The table of all others is loaded later, so that the start doesn't slow down
 * as it grows.
 */
export const firstPages = { ...signInPages, ...shellPages, ...homePages };
