/*
 * Words events and filters in the user's language. An event's known phrase is translated through
 * `timelineLine`, and otherwise the backend's own text stands.
 */
import { S } from "@/generated/S";
import { alarmWords } from "@/modules/alarm/alarmLine";
import { timelineLine } from "@/utils/services/brand/timeline";
import type { FeedFilter } from "./ActivityApi";
import type { FeedItem } from "./FeedItem";

/** What happened, in the user's language. @public */
export const feedLine = ({ say, text }: FeedItem): string => timelineLine(say, text, alarmWords);

/** The second, smaller sentence, where there is one. @public */
export const feedDetailLine = ({ sayDetail, detail = "" }: FeedItem): string | undefined =>
  timelineLine(sayDetail, detail, alarmWords) || undefined;

/**
 * The labels are read from `S` at each call, not once when the module loads, so they follow the
 * wording `S` holds at that moment.
 */
export const filterLabel = (filter: FeedFilter): string =>
  ({
    all: S.acAll,
    alarms: S.acAlarms,
    people: S.acPeople,
    automations: S.acAutomations,
    updates: S.acUpdates,
    maintenance: S.acMaintenance,
    connections: S.acConnections,
  })[filter];
