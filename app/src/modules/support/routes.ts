// Support tickets and guides, and the partner who looks after the company.

import { detailPage, type FeaturePages } from "@/core/navigation/Page";

export const supportPages = {
  "/support": detailPage(async () => (await import("./SupportPage")).SupportPage),
  "/support/newTicket": detailPage(async () => (await import("./NewTicketPage")).NewTicketPage),
  "/support/ticket/:id": detailPage(async () => (await import("./TicketThreadPage")).TicketThreadPage),
} satisfies FeaturePages;
