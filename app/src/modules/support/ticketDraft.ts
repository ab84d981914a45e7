/**
 * What people fill in for a new ticket, and the values a blank one starts with.
 */
export interface TicketDraft {
  readonly subject: string;
  readonly body: string;
  readonly category: "question" | "problem" | "device" | "billing" | "feature";
  readonly priority: "low" | "normal" | "urgent";
}

export const blankTicket: TicketDraft = {
  subject: "",
  body: "",
  category: "question",
  priority: "normal",
};
