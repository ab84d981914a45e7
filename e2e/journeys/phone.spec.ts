/*
 * Browser journeys for the app running on a phone, where the test itself plays the phone's
 * notifications and its key store. Each test sets the phone up with runOnPhone before the first
 * page.goto and then signs in with the demo account. An alarm travels in two steps: alarms.raise
 * makes the simulator write a push message, and phone.receive hands that message to the app. The
 * outcome is read from three sides: the notices on the phone, the page, and the simulator's own
 * records.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, signIn, test } from "../journey";
import { runOnPhone } from "../phone";

const { email } = ACCOUNTS.demo;

test("a notification's button that started the app acts once, however often the phone tells of it", async ({
  page,
  simulator,
}) => {
  const { devices, alarms, people, push } = simulator.world;
  const phone = await runOnPhone(page, simulator);
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  // No alarm may be raised before the simulator lists this phone, because the message is taken
  // from the list kept for phone-1 further down.
  await expect.poll(() => push.phonesOf(email)).toContain("phone-1");
  expect(await phone.channels()).toContainEqual(
    expect.objectContaining({ id: "kestrin_critical", vibration: true }),
  );
  const device = devices.named("KC8-1001")!.record;
  const alarm = alarms.raise("DEVICE", device, { type: "Tank is empty", severity: "CRITICAL" });
  const message = push.to("phone-1").at(-1)!;
  await phone.receive(message);
  await expect.poll(() => phone.notices()).toMatchObject([{ title: "Tank is empty" }]);
  // Kept as the phone held it, so that it can be given back later as the notice whose button was
  // pressed.
  const [notice] = (await phone.notices()) as [object];
  // The actions travel as JSON text inside a string field. Only the first one is used, and its id
  // is what a press reports.
  const [acknowledge] = JSON.parse(message.data["actions"]!) as [{ id: string }];

  const other = alarms.raise("DEVICE", device, { type: "Door is open", severity: "MAJOR" });
  await phone.receive(push.to("phone-1").at(-1)!);
  await phone.receive({ title: "Alarm at Villa", text: "Smoke", data: { type: "security" } });
  // The critical alarm stands under its own type, while the MAJOR one shows as "Alarm raised" and
  // not as "Door is open".
  await expect.poll(phone.inSight).toEqual(["Tank is empty", "Alarm raised", "Alarm at Villa"]);
  // The handmade message names no channel, so the app has to choose the critical one itself.
  expect((await phone.notices()).at(-1)).toMatchObject({ channelId: "kestrin_critical" });
  // Acknowledged in the simulator and not on the phone. The visibilitychange event plays a return
  // to the app, after which just this alarm's notice has to be gone.
  alarms.acknowledge({ ...people.demo.demo, userId: people.demo.demo.id }, other.id);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect.poll(phone.inSight).toEqual(["Tank is empty", "Alarm at Villa"]);

  // The press is set up first because the reload stands for the start of the app by that button.
  // The array match also compares lengths, so exactly one "Done" notice may be there.
  await phone.startBy(acknowledge.id, notice);
  await page.reload();
  await expect.poll(() => phone.notices()).toMatchObject([{ body: "Done" }]);
  expect(alarm.ackTs).not.toBeNull();

  await page.reload();
  await phone.pressButton(acknowledge.id, { ...notice, id: 1, extra: { data: {}, shownAt: 1 } });
  await expect.poll(() => phone.notices()).toMatchObject([{ id: 1, body: "Done" }]);
  simulator.trouble.requests({ path: "/brand/api/push/actions", status: 504 });
  // Only shownAt differs from the press before (2 instead of 1), and that has to be enough to
  // count as a new press. A 504 leaves open whether the action was carried out, so the notice must
  // not call it a plain failure.
  await phone.pressButton(acknowledge.id, { ...notice, id: 1, extra: { data: {}, shownAt: 2 } });
  await expect
    .poll(async () => (await phone.notices()).at(-1))
    .toMatchObject({ body: expect.stringMatching(/^No answer. It may have been done/) });

  // A sign-out removes the favourites from the widget, and late messages are shown to nobody.
  const handedOver = async () => {
    // The favourites are JSON text with a list inside. If nothing was handed over, the default
    // "{}" gives devices undefined, which equals neither 2 nor 0, so the polls can't pass by
    // accident.
    const { favourites = "{}", quietHours } = await phone.handedOver();
    return { devices: (JSON.parse(favourites) as { favourites?: object[] }).favourites?.length, quietHours };
  };
  await expect.poll(handedOver).toEqual({ devices: 2, quietHours: "0".repeat(24) });
  await page.getByRole("link", { name: "More" }).click();
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect.poll(handedOver).toEqual({ devices: 0, quietHours: "" });
});

test("a message that is tapped without network shows what it said, and the alarm once that is back", async ({
  page,
  simulator,
}) => {
  const { devices, alarms, push } = simulator.world;
  const phone = await runOnPhone(page, simulator);
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  await expect.poll(() => push.phonesOf(email)).toContain("phone-1");
  const { record } = devices.named("KC8-1001")!;
  alarms.raise("DEVICE", record, { type: "Tank is empty", severity: "CRITICAL" });
  await phone.receive(push.to("phone-1").at(-1)!);
  // The notice has to exist before the network goes, since it is what gets tapped.
  await expect.poll(() => phone.notices()).toHaveLength(1);
  const [notice] = (await phone.notices()) as [object];

  // With the cloud down the alarm can't be fetched, so the page has to fall back on the words the
  // message brought along.
  simulator.trouble.cloudDown(true);
  await phone.pressButton("tap", notice);
  await expect(page.getByText("Alarm not loaded")).toBeVisible();
  await expect(page.getByText("Tank is empty on Packing line")).toBeVisible();
  // Neither of these messages carries an alarm id: one has just a type, the other just a device.
  // Each tap opens a page, and goBack returns to the one before.
  for (const [title, data] of [
    ["Alarm at Villa", { type: "security" }],
    ["Freezer too warm", { kestrinDeviceId: record.id }],
  ] as const) {
    await phone.pressButton("tap", { id: 1, title, body: "Now", extra: { data, shownAt: Date.now() } });
    await expect(page.getByText(title)).toBeVisible();
    await page.goBack();
  }
  // The page of the first tapped alarm is in front again, and it has to fill in without another
  // tap or a reload.
  simulator.trouble.clear();
  await expect(page.getByText("Needs attention")).toBeVisible();

  // After a change of site, messages of the former site still arrive.
  await page.goBack();
  await page.getByRole("link", { name: "More" }).click();
  await page.getByRole("button", { name: /^Harbour plant/ }).click();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /^Hill warehouse/ })
    .click();
  await expect(page.getByText("Working in Hill warehouse").first()).toBeVisible();
  // Unlike a sign-out, a change of site leaves the notice in sight and the quiet hours handed
  // over.
  expect(await phone.inSight()).toContain("Tank is empty");
  expect((await phone.handedOver())["quietHours"]).toHaveLength(24);
});

test("a key store that lost its key asks for the password once, one in trouble lets people choose", async ({
  page,
  simulator,
}) => {
  const phone = await runOnPhone(page, simulator);
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  // Java throws this exception when encrypted data fails its integrity check, as it does with the
  // wrong key. What was stored is then lost, so the app asks for the password.
  await phone.breakKeyStore("AEADBadTagException");
  await page.reload();
  await signIn(page, email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  // This second reload proves the "once": the new session was stored readably and no password is
  // asked for.
  await page.reload();
  await expect(page.getByRole("link", { name: "Home" })).toBeVisible();

  // Here the key may still be there, so the app offers another try beside the login instead of
  // dropping the session by itself.
  await phone.breakKeyStore("ProviderException");
  await page.reload();
  await expect(page.getByRole("button", { name: "Try again" })).toBeVisible();
  await page.getByRole("button", { name: "Log in" }).click();
  await signIn(page, email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/home");
  await page.reload();
  await expect(page.getByRole("link", { name: "Home" })).toBeVisible();
});

test("in a storm of alarms the critical one stays in sight, and is in the open list at once, also on a full phone that no server knew at first", async ({
  page,
  simulator,
}) => {
  const { devices, alarms, people, push } = simulator.world;
  const phone = await runOnPhone(page, simulator);
  // Has to be added before page.goto, as it runs ahead of the page's own scripts on each load.
  // From then on every IndexedDB put throws.
  await page.addInitScript(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException("The phone is full", "QuotaExceededError");
    };
  });
  // Refuses the first registration only, so the poll below passes only if the app tries again.
  simulator.trouble.requests({ path: "/brand/api/push/phones", status: 503, times: 1 });
  await page.goto("/");
  await signIn(page, email, DEMO_PASSWORD);
  await expect.poll(() => push.phonesOf(email)).toContain("phone-1");
  await page.getByRole("link", { name: "Alarms" }).click();
  await expect(page.getByText("Door left open")).toBeVisible();
  const { record } = devices.named("KC8-1001")!;
  const raised: { id: string }[] = [];
  // The critical alarm is the fourth of forty, with 36 minor ones after it. Merely keeping the
  // newest notices would push it out.
  for (let number = 0; number < 40; number++) {
    const wind = { type: `Wind ${number}`, severity: "MINOR" } as const;
    const smoke = { type: "Smoke in the hall", severity: "CRITICAL" } as const;
    raised.push(alarms.raise("DEVICE", record, number === 3 ? smoke : wind));
    // Delivered inside the loop because at(-1) gives just the newest message.
    await phone.receive(push.to("phone-1").at(-1)!);
  }
  await expect(page.getByText("Smoke in the hall")).toBeVisible();
  await expect.poll(phone.inSight).toContain("Wind 39");
  expect(await phone.inSight()).toContain("Smoke in the hall");

  for (const { id } of raised) alarms.acknowledge({ ...people.demo.demo, userId: people.demo.demo.id }, id);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect.poll(phone.inSight).toEqual([]);
});
