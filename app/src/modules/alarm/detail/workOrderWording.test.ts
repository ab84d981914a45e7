/*
 * Checks the due time that dueOn gives, across time zones and days, both just before the day
 * begins and in its evening.
 */
import { expect, test } from "vitest";
import { calendars, liveIn } from "@/utils/testing/calendars";
import { dueOn } from "./workOrderWording";

test.each(calendars)(
  "in %s work for %s is due at five, and on the evening itself by its end",
  (zone, day) => {
    // The zone has to be set first, since at reads its times as local ones.
    liveIn(zone);
    const at = (time: string) => new Date(`${day}T${time}`);
    expect(dueOn(at("00:00"), at("00:00").getTime() - 1)).toEqual(at("17:00"));
    expect(dueOn(at("00:00"), at("19:30").getTime())).toEqual(at("23:59:59"));
  },
);
