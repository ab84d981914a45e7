import { signInPages } from "@/core/auth/routes";
import { homePages } from "@/modules/home/routes";
import { shellPages } from "@/modules/shell/routes";

/** Where the app begins. The table of all other pages comes later, so that a start doesn't wait for it to grow. */
export const firstPages = { ...signInPages, ...shellPages, ...homePages };
