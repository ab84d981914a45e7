// The users of a platform customer, and what each of them may see and do, for administrators. The people of the user's
// own company are in `company`.

import { administrators } from "@/core/navigation/access";
import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const userPages = {
  "/customers/customer/:id/users": detailPage(
    async () => (await import("./CustomerUsersPage")).CustomerUsersPage,
    administrators,
  ),
  "/users/user/:id": detailPage(
    async () => (await import("./access/UserAccessPage")).UserAccessPage,
    administrators,
  ),
} satisfies FeaturePages;
