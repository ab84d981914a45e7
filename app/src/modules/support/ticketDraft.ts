import { madeOnDemand } from "@/utils/services/account/madeOnDemand";
import { createStore } from "zustand/vanilla";

export interface TicketDraft {
  readonly subject: string;
  readonly body: string;
  readonly category: "question" | "problem" | "device" | "billing" | "feature";
  readonly priority: "low" | "normal" | "urgent";
}

const blank: TicketDraft = { subject: "", body: "", category: "question", priority: "normal" };

/** What is typed but not sent yet. It waits while people look something up, until the app ends or they sign out. */
export const ticketDraft = madeOnDemand(() => {
  const store = createStore(() => blank);
  return { store, clear: () => store.setState(blank) };
});
