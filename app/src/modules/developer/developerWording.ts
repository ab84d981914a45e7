/*
 * Puts keys, webhooks and refused requests into words for the cards, sheets and error messages of
 * the developer page.
 */
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import * as read from "@/utils/read";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { ApiKey, Webhook } from "./DeveloperApi";

export const keyLine = ({ prefix, lastUsedAt }: ApiKey, now: number) =>
  S.devLastUsed(prefix, lastUsedAt === undefined ? S.devNever : agoText(lastUsedAt, now));

/**
 * Without events the line says that all are sent, and the failures are left out at zero: events a
 * and b with 2 failures read "a, b · 2 recent failures".
 */
export const webhookLine = ({ events, failCount }: Webhook) =>
  [events.join(", ") || S.devAllEvents, ...(failCount > 0 ? [S.devFailures(failCount)] : [])].join(" · ");

export const devWhy = (error: unknown, fallback: string): string =>
  whyNotDone(error, fallback, {
    name_required: S.dvwNameRequired,
    private_address: S.dvwPrivate,
    url_scheme: S.dvwUrlHttp,
    // One code covers two refusals, so the reply's details decide. Anything but "keys_off",
    // missing details included, gives the sentence about admins.
    key_policy: (reply) =>
      read.object(reply["details"])["why"] === "keys_off" ? S.dvwKeysOff : S.dvwAdminsOnly,
    keys_off: S.dvwKeysOff,
    admins_only: S.dvwAdminsOnly,
    bad_days: S.dvwBadDays,
    feature_not_entitled: S.dvwNotInPlan,
    demo_off: S.dvwDemo,
    gone: S.dvwGone,
    forbidden: S.dvwForbidden,
  });
