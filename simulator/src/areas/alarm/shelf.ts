/*
 * Puts alarms on a shelf for a limited time and brings them back, either by a timer or by hand.
 * Both ways go through `end`, which empties the shelf, logs the return and then tells the
 * listeners of `onBack`.
 */
import { type Account, badRequest, BrandRefusal } from "../../area";
import type { Ground } from "../../ground";
import { createHook } from "../../hook";
import { MINUTE } from "../device/signals";
import type { Alarm, Event } from "./alarm";
import type { Alarms } from "./alarms";
import { happened } from "./history";

/**
 * In minutes: 10,080.
 */
const LONGEST = 7 * 24 * 60;

export type Shelf = ReturnType<typeof createShelf>;

/** Hides alarms for a while, so that nobody is notified about them. */
export function createShelf({ clock, people }: Ground, alarms: Alarms) {
  const back = createHook<Alarm>();

  const end = (alarm: Alarm, event: Event, at: number, by?: Account) => {
    alarm.shelf = null;
    // An alarm that was cleared on the shelf gets no entry about its return, but the listeners are
    // told all the same.
    if (alarm.clearTs === null) alarms.log(alarm, event, at, by);
    back.tell(alarm);
  };

  return {
    onBack: back.on,

    put(account: Account, alarm: Alarm, minutes: number, reason: string | null, at = clock.now()) {
      if (!(minutes >= 1 && minutes <= LONGEST)) throw badRequest("A shelf lasts from a minute to a week");
      if (alarm.clearTs !== null) throw new BrandRefusal(409, "already_cleared");
      const shelf = { until: at + minutes * MINUTE, reason, by: people.nameOf(account) };
      alarm.shelf = shelf;
      alarms.log(alarm, happened.shelved(minutes * MINUTE, reason), at, account);
      const comeBack = () => {
        // The timer is not cancelled when the alarm leaves the shelf early. Comparing the object
        // itself makes an old timer do nothing if the alarm has been taken off or shelved again
        // since.
        if (alarm.shelf === shelf) end(alarm, happened.backFromShelf, shelf.until);
      };
      // `at` may lie in the past: 30 minutes from an hour ago are already over, so the alarm
      // returns at once, logged at the time the shelf ended.
      if (shelf.until <= clock.now()) comeBack();
      else clock.after(shelf.until - clock.now(), comeBack);
    },

    takeOff(account: Account, alarm: Alarm, at = clock.now()) {
      if (alarm.shelf) end(alarm, happened.offShelf, at, account);
    },
  };
}
