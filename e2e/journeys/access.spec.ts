/*
 * Drives user administration in the built app: who may switch outputs, how permissions are saved,
 * how users are invited, mailed and deleted, and how failing or very long lists behave. Each test
 * signs in with openAs, works in the page, and reads or changes the simulator's world directly in
 * place of a colleague, the company or the passing of time. After such a change behind the page's
 * back, the page needs a reason to load again: a return to the app, a faster clock or a
 * navigation. The simulator is reset before every test, so nothing is put back at the end.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { comeBack, expect, expectAccessible, loseAnswer, openAs, signIn, test } from "../journey";

/**
 * Unlike the helper of the same name in ../journey, this one doesn't ask for an exact name: a
 * string also fits inside a longer name, and upper or lower case doesn't matter.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

test("an operator can switch an output until the plan expires, also on a page that stays open", async ({
  page,
  browser,
  app,
  simulator,
}) => {
  const { people, devices, channelNames, clock } = simulator.world;
  await openAs(page, "admin", "/users");
  await button(page, /Harbour Foods/).click();
  await button(page, /Vik Rao/).click();
  await button(page, /^Operator/).click();
  // 86,400,000 ms is one day. The Swedish locale writes a date as year-month-day, such as
  // 2031-04-09, which is the form the field is filled with.
  const tomorrow = new Date(Date.now() + 86_400_000);
  await page.getByLabel("Plan expires").fill(tomorrow.toLocaleDateString("sv"));
  await button(page, "Save access").click();
  await expect(button(page, /Vik Rao/)).toContainText("Operator");
  // setHours changes the date in place and returns its milliseconds, so the plan must last until
  // 23:59:59 of the chosen day, not until its first moment.
  const expiry = tomorrow.setHours(23, 59, 59, 0);
  expect(people.rightsOf(people.demo.viewer)?.expiry).toBe(expiry);

  const device = devices.named("KC8-1001")!;
  channelNames.set(device.record.id, [{ key: "do6", name: "Horn", confirm: true }]);
  // A page made from the browser has a context of its own, so the viewer signs in here while the
  // administrator stays signed in on the other page.
  const phone = await browser.newPage({ baseURL: app });
  const horn = phone.getByRole("switch", { name: "Horn" });
  // The clock has to be installed before the page loads, or the timers of the app would run on
  // real time and fastForward couldn't reach them.
  await phone.clock.install();
  await phone.goto(`/devices/device/${device.record.id}`);
  await signIn(phone, ACCOUNTS.viewer.email, DEMO_PASSWORD);
  const question = phone.getByRole("alertdialog");
  await horn.click();
  await question.getByRole("button", { name: "Yes" }).click();
  await expect.poll(() => device.received.map(({ method }) => method)).toContain("setOutput");
  // This second question is left unanswered on purpose. The expiry must take away a question that
  // is already open as well as disable the switch.
  await horn.click();
  await expect(question).toBeVisible();

  // The simulator and the page keep separate clocks. Each is moved by its own distance to one
  // second past the expiry, so that both agree that the plan has ended.
  clock.advance(expiry + 1000 - clock.now());
  await phone.clock.fastForward(expiry + 1000 - Date.now());
  await expect(question).toBeHidden();
  await expect(horn).toBeDisabled();
  await phone.close();
});

test("what the company grants decides who switches, whatever an administrator once wrote", async ({
  page,
  simulator,
}) => {
  const { people, entitlements, devices } = simulator.world;
  const { id } = people.demo.electrician;
  await openAs(page, "electrician", `/devices/device/${devices.named("KC8-1001")!.record.id}/control`);
  const output = page.getByRole("switch").first();
  await expect(output).toBeEnabled();
  // The function is asked about each feature by name, so this grants the inputs section and
  // withholds everything else, including control. The grant further down does the reverse.
  entitlements.grant(id, (feature) => feature === "device.section.inputs");
  // The open page learns of the new grant only when it loads again. Each comeBack adds a minute to
  // the Date.now it finds, so after the second one the page is two minutes ahead.
  await comeBack(page);
  await expect(output).toBeDisabled();
  await expect(page.getByText("You can see these, but not switch them.")).toBeVisible();
  entitlements.grant(id, (feature) => feature === "device.control");
  await comeBack(page);
  await expect(output).toBeEnabled();
  entitlements.grant(id, () => false);
  await page.goto("/smart/newScene");
  await expect(page.getByText("This needs the device-control permission")).toBeVisible();

  await page.goto("/users");
  await expect(page.getByText("Administrators can open it. Ask one if you need it.")).toBeVisible();
});

test("a save changes only the permissions, and a refused one grants nothing", async ({ page, simulator }) => {
  const { people } = simulator.world;
  const { viewer } = people.demo;
  await openAs(page, "admin", "/customers");
  await button(page, /Harbour Foods/).click();
  await button(page, /Vik Rao/).click();
  // This switch takes effect at once, while a role waits for "Save access". That is why, after the
  // refused save and the discard, the user still cannot sign in but hasn't become a Manager.
  await page.getByRole("switch", { name: "Can sign in" }).click();
  await expect(page.getByText("Sign-in turned off")).toBeVisible();
  await button(page, /^Manager/).click();
  simulator.trouble.requests({ path: "/api/user?", status: 400, message: "Not today", times: 1 });
  await button(page, "Save access").click();
  await expect(page.getByText("Could not save: Not today")).toBeVisible();
  await page.goBack();
  await button(page, "Discard").click();
  await expect(button(page, /Vik Rao/)).toContainText(/Custom.*cannot sign in/);

  await button(page, /Vik Rao/).click();
  await button(page, "KNX").click();
  await page.getByRole("switch", { name: "Can sign in" }).click();
  await expect(page.getByText("Sign-in turned on")).toBeVisible();
  // The name and the pages change on the server while the form is open. Saving must put the form's
  // permissions onto the user as it is now: sending back the copy loaded earlier would undo the
  // new last name and the water page.
  viewer.lastName = "Rao-Lind";
  viewer.additionalInfo["kestrinPermissions"] = { ...people.rightsOf(viewer), pages: { water: false } };
  await button(page, "Save access").click();
  await expect(button(page, /Vik Rao-Lind/)).toBeVisible();
  expect(viewer.additionalInfo).toMatchObject({
    lang: "en_US",
    userCredentialsEnabled: true,
    kestrinPermissions: {
      pages: { water: false },
      deviceSections: { knx: true },
      device: { control: false },
    },
  });
});

test("whether somebody can sign in follows a colleague's change", async ({ page, simulator }) => {
  await page.clock.install();
  await openAs(page, "admin", "/customers");
  await button(page, /Harbour Foods/).click();
  await button(page, /Vik Rao/).click();
  const signIn = page.getByRole("switch", { name: "Can sign in" });
  await expect(signIn).toBeChecked();
  // A colleague's change is made straight in the world. The open page gets no reload, only 61
  // seconds on its own clock, and has to ask again by itself.
  simulator.world.people.demo.viewer.additionalInfo["userCredentialsEnabled"] = false;
  await page.clock.fastForward(61_000);
  await expect(signIn).not.toBeChecked();
  await signIn.click();
  await expect(page.getByText("Sign-in turned on")).toBeVisible();
  await expect(signIn).toBeChecked();
});

test("a user is invited, once and as corrected though the answer was lost, mailed again and deleted", async ({
  page,
  simulator,
}) => {
  // The clipboard refuses, so the app has to show the activation link as text, which is what the
  // search for activateToken= finds later. The script must be added before the first navigation to
  // be in place when the app starts.
  await page.addInitScript(
    () => (navigator.clipboard.writeText = () => Promise.reject(new Error("refused"))),
  );
  await openAs(page, "admin", "/customers");
  await button(page, /Quarry Stone/).click();
  await expect(page.getByText("No users yet. Invite the first one.")).toBeVisible();
  await button(page, "Invite a user").click();
  const email = page.getByRole("textbox", { name: "Email" });
  // The first address is refused for its form, the second because a user already has it. The form
  // must stay open after both, since the next round fills the same field.
  for (const [typed, sentence] of [
    ["kim@quarry", "Enter a valid email address"],
    [ACCOUNTS.demo.email, "Could not create the user: User with email"],
  ] as const) {
    await email.fill(typed);
    await button(page, "Create user").click();
    await expect(page.getByText(sentence)).toBeVisible();
  }
  await email.fill(" kim@quarry.example ");
  await button(page, "Manager").click();
  // The simulator creates the user as Manager, but the page only sees a lost connection. Sending
  // again as Operator must correct that user instead of failing on the address or adding another,
  // hence the "1 user" and the Operator row below.
  await loseAnswer(page, simulator, "user?sendActivationMail=true");
  await button(page, "Create user").click();
  await expect(page.getByText("No connection")).toBeVisible();
  await button(page, "Operator").click();
  await button(page, "Create user").click();
  await expect(page.getByText("Invitation sent to kim@quarry.example")).toBeVisible();

  await expect(page.getByText("1 user", { exact: true })).toBeVisible();
  await button(page, /Operator.*Customer user/).click();
  await button(page, "Send the activation again").click();
  await expect(page.getByText("Activation email sent to kim@quarry.example")).toBeVisible();
  await button(page, "Copy the activation link").click();
  await expect(page.getByText(/activateToken=/)).toBeVisible();
  await button(page, "Done").click();
  await button(page, "Delete the user").click();
  // Without exact, the name would also fit "Delete the user", the button that opened this
  // question.
  await page.getByRole("button", { name: "Delete", exact: true }).click();
  await expect(page.getByText("0 users")).toBeVisible();
});

test("customers, their users and their details tell of a failure and recover", async ({
  page,
  simulator,
}) => {
  const recover = async () => {
    await expect(page.getByText("The server had a problem. Try again in a moment.")).toBeVisible();
    // Checked only once the failure is visible, because a page that is still loading would pass
    // too. A failed load must not be told as an empty list or a removed customer.
    await expect(page.getByText(/No \w+ yet|may have been removed/)).toHaveCount(0);
    simulator.trouble.clear();
    await button(page, "Try again").click();
  };
  const openFailing = async (name: RegExp) => {
    // The row has to be there before the trouble starts, so that the failure hits what the row
    // opens and not the list it stands in.
    await expect(button(page, name)).toBeVisible();
    simulator.trouble.requests({ path: "/api/customer/", status: 500 });
    await button(page, name).click();
    await recover();
  };
  simulator.trouble.requests({ path: "/api/entitiesQuery", status: 500 });
  await openAs(page, "admin", "/customers");
  await recover();
  await openFailing(/Lakeside Hotel/);
  await expect(button(page, /Priya Nair/)).toContainText("Expired");
  await openFailing(/Customer details/);
  await expect(page.getByText("Port Neelam")).toBeVisible();
});

test("all of 2,000 customers and 250 users can be reached, with few rows in the page", async ({
  page,
  simulator,
}) => {
  const { company, people } = simulator.world;
  const first = company.customers.get(people.company.customerId)!;
  // Numbering goes on from the customers already there, so the total is 2,000 and the last id is
  // customer-2000. With 6 at the start, the loop adds customer-7 to customer-2000, which is 1,994.
  for (let number = company.customers.size + 1; number <= 2000; number++) {
    const id = `customer-${number}`;
    company.customers.set(id, { ...first, id, customerId: id, title: `Shop ${number}` });
  }
  for (let number = 0; number < 250; number++)
    people.add({ email: `clerk${number}@shop.example`, customerId: "customer-2000" });

  await openAs(page, "admin", "/customers");
  await expect(page.getByText(/2,?000 customers/)).toBeVisible();
  await expect(button(page, /Harbour Foods/)).toBeVisible();
  // This counts the rows that exist in the document, not those in view. Fewer than 100 of 2,000
  // means that the list only draws a part of itself.
  expect(await button(page, /Users and access/).count()).toBeLessThan(100);
  await page.getByRole("searchbox").fill("no such");
  await expect(page.getByText("No matches")).toBeVisible();
  await page.getByRole("searchbox").fill("shop 2000");
  await button(page, /Shop 2000/).click();
  await expect(page.getByText("250 users")).toBeVisible();
  expect(await button(page, /clerk/).count()).toBeLessThan(100);
});

test("a system administrator is at home with the tenants, and searches them", async ({ page }) => {
  // Without a path, openAs expects to end at /home, so the tenants that follow are this account's
  // home page.
  await openAs(page, "system");
  await expect(button(page, /Alder Works/)).toBeVisible();
  await expectAccessible(page);
  await button(page, "Search").click();
  await page.getByRole("searchbox").fill("nobody");
  await expect(page.getByText("No tenants found")).toBeVisible();
  await page.getByRole("searchbox").fill("cedar");
  await button(page, /Cedar Farms/).click();
  await expect(page.getByRole("heading", { name: "Cedar Farms" })).toBeVisible();
});
