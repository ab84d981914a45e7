/*
 * Words failed support requests and the status of tickets, for the list and the thread alike.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Ticket } from "./SupportApi";

export const supportWhy = (error: unknown, fallback: string = S.cmSomethingWrong): string =>
  whyNotDone(error, fallback, { demo_off: S.hlpDemo, gone: S.hlpNotLoaded });

/**
 * `staffReplied` matters only for a waiting ticket, where it changes the label but not the colour.
 */
export const ticketStatus = ({ status, staffReplied }: Ticket) =>
  ({
    open: { label: S.supOpen, color: Ks.palette.accent },
    waiting: { label: staffReplied ? S.supReplied : S.supWaiting, color: Ks.palette.warning },
    solved: { label: S.supSolved, color: Ks.palette.success },
    closed: { label: S.supClosed, color: "var(--ks-text-lo)" },
  })[status];
