// The signed-in user's own data, language and password, and the export and deletion of the account. Other people's
// accounts are in `users`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const profilePages = {
  "/profile": shellPage(async () => (await import("./ProfilePage")).ProfilePage),
  "/profile/changePassword": shellPage(async () => (await import("./ChangePasswordPage")).ChangePasswordPage),
  "/profile/edit": detailPage(async () => (await import("./edit/ProfileEditPage")).ProfileEditPage),
} satisfies FeaturePages;
