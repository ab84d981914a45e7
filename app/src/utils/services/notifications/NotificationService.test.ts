import { pause } from "@kestrin/client";
import { ACCOUNTS } from "@kestrin/simulator";
import { expect, onTestFinished, test, vi } from "vitest";
import type { Notice, Notices, NoticeTap } from "@/platform/notices";
import type { Push, PushListener, PushMessage } from "@/platform/push";
import { brandForTests } from "../brand/testing";
import { OvLogger } from "../logger/OvLogger";
import { NotificationService } from "./NotificationService";
import { PhoneMessages } from "./PhoneMessages";
import { PushRegistration } from "./PushRegistration";
import { ShownMessages } from "./ShownMessages";
import { UnreadCount } from "./UnreadCount";

const world = brandForTests();
const path = "/api/push/phones";

/** A phone whose push messages the test passes on from the simulator. */
const startPhone = async () => {
  const app = world.startApp();
  await app.signIn();
  const shown: Notice[] = [];
  const opened: string[] = [];
  // Set when `listen` hands over its callbacks. A later service on the same phone replaces both
  // this and `tap`.
  let listener: PushListener | undefined;
  let tap: (tap: NoticeTap) => void = () => undefined;
  // This and the next three are objects, so a test can read or change the current value after
  // `startPhone` has returned.
  const silent = { hours: "" };
  const token = { now: "phone-1" };
  const unlocked = { now: Promise.resolve() };
  const owner = { now: "dana" };
  // Only records the call. The token stays the same until a test changes `token.now`, whereas
  // `PhoneMessages` refuses a token that an earlier account has left behind.
  const unregister = vi.fn<() => Promise<void>>(async () => undefined);
  const push: Push = {
    isSupported: true,
    isAllowed: async () => true,
    askPermission: async () => true,
    listen: async (hear) => void (listener = hear),
    register: async () => token.now,
    unregister,
    setQuietHours: async (hours) => void (silent.hours = hours),
  };
  const notices: Notices = {
    async show(notice) {
      // The same id replaces the earlier notice and moves to the end, so `shown.at(-1)` is the one
      // shown last.
      await notices.cancel(notice.id);
      shown.push(notice);
    },
    // The filter runs before the splice empties the array. The array itself stays the same,
    // because the tests hold on to it.
    cancel: async (...ids) => void shown.splice(0, Infinity, ...shown.filter(({ id }) => !ids.includes(id))),
    shown: async () => shown,
    clear: async () => void shown.splice(0),
    createChannels: async () => undefined,
    onTap: async (hear) => void (tap = hear),
  };
  const { client, backend, storage } = app;
  const messages = new ShownMessages({ notices, client });
  const showBadge = vi.fn<(count: number) => Promise<void>>(async () => undefined);
  // A second call acts as a new start of the app: the service's own state is fresh, but storage,
  // push and notices are those of the same phone.
  const newService = () => {
    const unread = new UnreadCount({ client, storage, showBadge });
    const loadMessages = async (status: NotificationService["status"]) =>
      new PhoneMessages({
        status,
        push,
        notices,
        shown: messages,
        storage,
        registration: new PushRegistration({ client, backend, path }),
        unread,
        dnd: { hours: "0".repeat(24), isActive: false, endQuiet: async () => undefined },
        logger: new OvLogger(),
        isCustomEndpoint: async () => false,
        runAction: async (id) => ((await backend.post(`/api/push/actions/${id}`)) as { done: boolean }).done,
        whenUnlocked: () => unlocked.now,
        owner: async () => owner.now,
        openPage: (page) => void opened.push(page),
        openSystemSettings: async () => undefined,
      });
    return new NotificationService({ unread, loadMessages });
  };
  const notifications = newService();
  // Has to come before `init`, which does nothing but count unread messages while `messages` is
  // undefined.
  await notifications.listen();
  return {
    ...app,
    notifications,
    newService,
    unregister,
    token,
    unlocked,
    owner,
    silent,
    shown,
    withdrawDone: () => messages.withdrawDone(),
    opened,
    showBadge,
    // The promise covers the showing too, so a test can look at `shown` right after it. `tap`
    // returns nothing, and the result of a button has to be waited for.
    receive: (message: PushMessage) => listener!.received(message),
    replaceToken: (token: string) => listener!.token(token),
    tap: (tapped: NoticeTap) => tap(tapped),
  };
};

/**
 * Needs a phone that is registered as "phone-1", because it takes the last message sent to that
 * token.
 */
const raiseAlarm = () => {
  const { devices, alarms, push } = world.simulator.world;
  const device = [...devices.all.values()].find(({ record }) => record.name === "KC8-1001")!;
  const alarm = alarms.raise("DEVICE", device.record, { type: "Tank is empty", severity: "CRITICAL" });
  return { alarm, message: push.to("phone-1").at(-1)! };
};

test("an alarm reaches the phone, is counted, opens its page and is acknowledged by its button", async () => {
  const phone = await startPhone();
  await phone.notifications.init();
  expect(phone.notifications.status.getState()).toEqual({
    allowed: true,
    registered: true,
    serverReady: true,
  });
  // Compared as a difference, because the account may have unread messages already.
  const before = phone.notifications.unread.store.getState().count;

  const { alarm, message } = raiseAlarm();
  await phone.receive(message);
  expect(phone.shown).toMatchObject([
    { title: "Tank is empty", channel: "kestrin_critical", actions: [{ label: "Acknowledge" }] },
  ]);
  const hasCounted = () => expect(phone.notifications.unread.store.getState().count).toBe(before + 1);
  // `#received` starts the count's update without waiting for it.
  await vi.waitFor(hasCounted, 5000);
  expect(phone.showBadge).toHaveBeenLastCalledWith(before + 1);

  const [notice] = phone.shown as [Notice];
  phone.tap({ notice });
  // A tap without an action opens the page before its first await, so nothing has to be waited for
  // here.
  expect(phone.opened).toEqual([`/alarms/alarmDetails/${alarm.id}`]);
  phone.tap({ notice, action: notice.actions![0]!.id });
  await vi.waitFor(() => expect(phone.shown.at(-1)).toMatchObject({ id: notice.id, text: "Done" }));
  expect(alarm.ackTs).not.toBeNull();
});

test("a storm leaves room for the critical alarm, and what is done elsewhere goes", async () => {
  const phone = await startPhone();
  await phone.notifications.init();
  const { people, notifications } = world.simulator.world;
  const { alarm, message } = raiseAlarm();
  await phone.receive(message);
  await Promise.all(
    Array.from({ length: 60 }, (_, number) =>
      phone.receive({ title: `Wind ${number}`, text: "", data: { severity: "MINOR" } }),
    ),
  );
  // The same alarm again, for which somebody else is notified, too.
  await phone.receive({ ...message, title: "Tank is still empty" });
  // With 8 single notices of a rank on screen, the next one folds them into the summary. Wind 8,
  // 16 and so on up to 56 do that, seven times, which leaves the alarm, the summary and Wind 56 to
  // 59: six notices.
  expect(phone.shown.length).toBeLessThan(20);
  expect(phone.shown.filter(({ channel }) => channel === "kestrin_critical")).toMatchObject([
    { title: "Tank is still empty" },
  ]);
  // The repeated alarm has moved to the end, so the last of the storm is next to last.
  expect(phone.shown.at(-2)).toMatchObject({ title: "Wind 59" });
  // The line break keeps "Wind 10" from matching. Wind 1 was in the first fold, so its title has
  // been carried through the six later ones.
  expect(phone.shown.find(({ title }) => title === "General")?.text).toContain("Wind 1\n");

  const left = () => phone.shown.map(({ title }) => title);
  await phone.withdrawDone();
  expect(left()).toContain("Tank is still empty");
  await phone.client.getAlarmService().ackAlarm(alarm.id);
  await phone.withdrawDone();
  expect(left()).not.toContain("Tank is still empty");

  await phone.notifications.clear();
  // Without an alarm id, the notice on the phone is matched by its title and text, so both have to
  // be the same in the next call.
  notifications.send([people.demo.demo], { type: "GENERAL", subject: "Alarm at Villa", text: "Smoke" });
  await phone.receive({ title: "Alarm at Villa", text: "Smoke", data: { type: "security" } });
  await phone.withdrawDone();
  expect(left()).toEqual(["Alarm at Villa"]);
  await phone.client.getNotificationService().markAllNotificationsAsRead();
  await phone.withdrawDone();
  expect(left()).toEqual([]);
});

test("nothing that nobody has seen to goes: an alarm of another site, and what is told of one after its acknowledgement", async () => {
  const phone = await startPhone();
  await phone.notifications.init();
  const { people, notifications, clock } = world.simulator.world;
  const { alarm, message } = raiseAlarm();
  await phone.receive(message);
  // While another site is open, the alarm may be missing from the list that `withdrawDone` loads.
  // Then no acknowledgement is found, and the notice stays.
  const warehouse = (await phone.site.load()).find(({ current }) => !current)!;
  await phone.site.enter(warehouse.id);
  await phone.withdrawDone();
  expect(phone.shown).toMatchObject([{ title: "Tank is empty" }]);

  await phone.site.goHome();
  await phone.client.getAlarmService().ackAlarm(alarm.id);
  // A message counts as done if the acknowledgement is at least as late as its creation. Without
  // this step both could have the same time, and the comment would be withdrawn.
  clock.advance(1000);
  const comment = { subject: "Comment", text: "I need help", info: { alarmId: alarm.id } };
  notifications.send([people.demo.demo], { type: "ALARM_COMMENT", ...comment });
  await phone.receive({ title: "Comment", text: "I need help", data: { alarmId: alarm.id } });
  await phone.withdrawDone();
  expect(phone.shown.at(-1)).toMatchObject({ title: "Comment" });
});

test("a button whose press waited too long for the unlocking does nothing, and says so", async () => {
  const phone = await startPhone();
  await phone.notifications.init();
  const { alarm, message } = raiseAlarm();
  await phone.receive(message);
  const [notice] = phone.shown as [Notice];
  let unlock = () => {};
  // Set before the tap, because the press asks for this promise once it knows its owner and
  // session.
  phone.unlocked.now = new Promise((resolve) => (unlock = resolve));
  phone.tap({ notice, action: notice.actions![0]!.id });
  // A press is good for 60,000 ms. Its time was taken during the tap, before the clock is
  // replaced, so it is now at least 61,000 ms old.
  const later = Date.now() + 61_000;
  const clock = vi.spyOn(Date, "now").mockImplementation(() => later);
  unlock();
  await vi.waitFor(() => expect(phone.shown.at(-1)).toMatchObject({ text: "Not done. Try again." }));
  clock.mockRestore();
  expect(alarm.ackTs).toBeNull();
});

test("a button that was pressed before somebody else signed in neither acts nor tells", async () => {
  const phone = await startPhone();
  await phone.notifications.init();
  const { alarm, message } = raiseAlarm();
  await phone.receive(message);
  const [notice] = phone.shown as [Notice];
  // Starts a new session that hasn't begun, so the press below waits until the next `init`.
  await phone.notifications.stop();
  await phone.notifications.clear();

  phone.tap({ notice, action: notice.actions![0]!.id });
  await Promise.resolve();
  // The press has already read "dana" as its owner. It reads again once `init` begins the session,
  // finds "vik" and gives up.
  phone.owner.now = "vik";
  // `stop` has stored "phone-1" as left behind. If the phone still gave that one, `init` would
  // unregister it and try again, with a second's pause each time.
  phone.token.now = "phone-2";
  await phone.notifications.init();
  // Nothing is expected to happen, so there is no result to wait for, just time in which a wrong
  // one could show.
  await pause(100);
  expect(phone.shown).toEqual([]);
  expect(alarm.ackTs).toBeNull();
});

test("a phone that only one server knows isn't registered, until a later look makes up for it", async () => {
  const { notifications } = await startPhone();
  // Fails the brand backend's registration once, while the platform's goes through. One of two
  // isn't enough for `registered`.
  world.simulator.trouble.requests({ path: `/brand${path}`, status: 500, times: 1 });
  await notifications.init();
  expect(notifications.status.getState()).toMatchObject({ allowed: true, registered: false });
  // Messages are allowed but the phone isn't registered, so `refresh` runs `init` again, which now
  // reaches both.
  await (await notifications.messages)!.refresh();
  expect(notifications.status.getState()).toMatchObject({ registered: true });
});

test("a new token is registered, and a sign-out takes the phone off both servers", async () => {
  const { notifications, client, replaceToken, unregister, silent } = await startPhone();
  const { email } = ACCOUNTS.demo;
  await notifications.init();
  // Acts only because `init` has set a token and this one differs from it.
  await replaceToken("phone-2");
  expect(world.simulator.world.push.phonesOf(email)).toContain("phone-2");
  expect(await client.getUserService().getMobileSession("phone-2")).not.toBeNull();

  expect(silent.hours).toHaveLength(24);
  // Reads the token before forgetting it, and so can still remove "phone-2" from both servers.
  await notifications.stop();
  await notifications.clear();
  expect(silent.hours).toBe("");
  expect(unregister).toHaveBeenCalledOnce();
  expect(world.simulator.world.push.phonesOf(email)).not.toContain("phone-2");
  expect(await client.getUserService().getMobileSession("phone-2")).toBeNull();
});

test("a session that ends while nobody looks says that no alarm comes any more, until somebody signs in", async () => {
  const { notifications, shown, token, unregister } = await startPhone();
  // Restores the page even if an expectation fails while it is hidden.
  onTestFinished(() => void vi.unstubAllGlobals());
  await notifications.init();
  vi.stubGlobal("document", { hidden: true });
  await notifications.stop();
  vi.unstubAllGlobals();
  expect(shown).toMatchObject([{ text: "Your sign-in has ended. Sign in again." }]);
  token.now = "phone-2";
  await notifications.init();
  // `init` cancels the notice about the ended session.
  expect(shown).toEqual([]);

  // People who sign out and put the phone away know that no more messages come.
  unregister.mockImplementation(async () => void vi.stubGlobal("document", { hidden: true }));
  // `stop` looks whether the app is on screen before it unregisters, so a page that is hidden
  // during that call makes no notice.
  await notifications.stop();
  expect(shown).toEqual([]);
});

test("an offline sign-out leaves neither messages nor the phone's address to whoever comes next", async () => {
  const { notifications, newService, unregister, token, receive, shown } = await startPhone();
  await notifications.init();
  const { message } = raiseAlarm();
  await notifications.stop();
  expect(unregister).toHaveBeenCalledTimes(1);
  // The stored token went with the sign-out, and a message without an address is dropped.
  await receive(message);
  expect(shown).toEqual([]);

  // The next start finds a network.
  const next = newService();
  await next.listen();
  // `listen` finds the token left behind and unregisters it in the background, hence the waiting.
  await vi.waitFor(() => expect(unregister).toHaveBeenCalledTimes(2));
  unregister.mockImplementation(async () => void (token.now = "phone-2"));
  // The phone first gives "phone-1" again, which is the one left behind. `init` unregisters it,
  // the third call, and gets "phone-2" after a pause of a second.
  await next.init();
  expect(next.status.getState()).toMatchObject({ registered: true });
  expect(world.simulator.world.push.phonesOf(ACCOUNTS.demo.email)).toEqual(["phone-2"]);

  // Registering "phone-2" has cleared the token left behind, so this start has nothing to
  // unregister and the count stays at three.
  await newService().listen();
  expect(unregister).toHaveBeenCalledTimes(3);
});

test("the unread count keeps its last value while the server fails, and over a new start", async () => {
  const { notifications, newService } = await startPhone();
  await notifications.init();
  const { count } = notifications.unread.store.getState();
  // With a count of zero, a kept value would look the same as a lost one.
  expect(count).toBeGreaterThan(0);

  world.simulator.trouble.requests({ path: "/api/notifications/unread/count", status: 500 });
  await expect(notifications.unread.update()).rejects.toThrow("Something went wrong");
  expect(notifications.unread.store.getState().count).toBe(count);
  const next = newService();
  await next.unread.restore();
  expect(next.unread.store.getState().count).toBe(count);

  await next.unread.clear();
  expect(next.unread.store.getState().count).toBe(0);
});
