// The platform's customers, for administrators. Their users are in `users`, and the user's own company is in
// `company`.

import { administrators } from "@/core/navigation/access";
import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

const list = async () => (await import("./KestrinCustomersPage")).KestrinCustomersPage;

export const customerPages = {
  "/customers": shellPage(list, administrators),
  "/customers/customer/:id": detailPage(
    async () => (await import("./CustomerDetailsPage")).CustomerDetailsPage,
    administrators,
  ),
  // Users are listed by customer.
  "/users": detailPage(list, administrators),
} satisfies FeaturePages;
