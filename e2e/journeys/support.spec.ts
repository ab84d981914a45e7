/*
 * Journeys through support tickets and privacy requests, with a change of user in between. The
 * tests act as the customer on the page, and play the other side by answering straight on the
 * simulator's tickets and privacy objects. Much of what they check is text that must survive, such
 * as a draft through a failed send, or must vanish, such as a draft after another person signs in.
 * They also read the simulator's records to see that what was entered has arrived.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { pick } from "../deviceConfig/steps";
import { expect, openAs, signIn, test } from "../journey";

test("a ticket is opened, answered, replied to and closed", async ({ page, simulator }) => {
  const { tickets, people } = simulator.world;
  await openAs(page, "demo", "/support");
  await page.getByRole("button", { name: "New ticket" }).click();
  // Three letters are one short of the required four, and the description is still empty, so a
  // single Send brings up both messages.
  await page.getByLabel("Subject").fill("Hum");
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("at least 4 characters")).toBeVisible();
  await expect(page.getByText("at least 10 characters")).toBeVisible();
  await page.getByLabel("Subject").fill("The pump hums");
  await page.getByLabel("What happened?").fill("It hums since this morning.");
  await pick(page.getByRole("combobox"), "A device");
  await page.getByRole("radio", { name: "Urgent" }).check();

  // The draft waits, also through a failure.
  await page.goBack();
  await page.getByRole("button", { name: "New ticket" }).click();
  // Only the POST fails, and just once. The second Send below fills in nothing again, so it
  // succeeds only if the draft outlived both the way back and the refusal.
  simulator.trouble.requests({
    path: "/brand/api/support",
    method: "POST",
    status: 403,
    body: { error: "demo_off" },
    times: 1,
  });
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByText("Support requests are off in the demo")).toBeVisible();
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByRole("button", { name: /The pump hums.*With support/ })).toBeVisible();
  // The category and the priority were chosen before the draft was left, so the stored ticket
  // shows that these were kept as well as the text.
  const ticket = tickets.of(people.demo.demo)[0]!;
  expect(ticket).toMatchObject({ category: "device", priority: "urgent" });

  tickets.answer(ticket.id, "Is the valve open?");
  await page.getByText("The pump hums").click();
  await expect(page.getByText("Is the valve open?")).toBeVisible();
  await page.getByLabel("Write a reply").fill("It was shut. Thank you!");
  // Leaving and reopening the ticket tests the draft of the reply, which is sent below without
  // being typed again.
  await page.goBack();
  await page.getByText("The pump hums").click();
  await page.getByRole("button", { name: "Send" }).click();
  await expect(page.getByRole("listitem").last()).toContainText("It was shut.");
  await page.getByRole("button", { name: "Close ticket" }).click();
  // The button in the dialog has the same name as the one that opened it, so the search is limited
  // to the dialog.
  await page.getByRole("alertdialog").getByRole("button", { name: "Close ticket" }).click();
  await expect(page.getByText("This ticket is closed.")).toBeVisible();
});

test("the next user finds neither the partner nor the draft of the last", async ({ page }) => {
  await openAs(page, "demo", "/more");
  await expect(page.getByText("Looked after by")).toBeVisible();
  const newTicket = async () => {
    await page.getByText("Help & support").click();
    await page.getByRole("button", { name: "New ticket" }).click();
  };
  await newTicket();
  await page.getByLabel("Subject").fill("Between us");
  // newTicket went two pages deep, so two steps back lead to More, where Log out is. The draft
  // stays behind unsent.
  await page.evaluate(() => history.go(-2));
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();

  // The test doesn't reload the page between the two people, so anything left over in memory from
  // the first could still show up for the second.
  await signIn(page, ACCOUNTS.admin.email, DEMO_PASSWORD);
  await page.getByRole("link", { name: "More" }).click();
  await expect(page.getByText("Help & support")).toBeVisible();
  // A count of zero would also hold on a page that isn't drawn yet, so the line above first waits
  // for something that this user does see.
  await expect(page.getByText("Looked after by")).toHaveCount(0);
  await newTicket();
  await expect(page.getByLabel("Subject")).toHaveValue("");
});

test("a privacy request gets its reference, while a nominee that is being typed stays", async ({
  page,
  simulator,
}) => {
  const { privacy, people } = simulator.world;
  await openAs(page, "demo", "/privacy");
  // The nominee's name is typed before the request is sent and isn't entered again. The stored
  // nominee further down proves that sending the request didn't clear it.
  await page.getByLabel("Full name").fill("Ravi Rao");
  await pick(page.getByRole("combobox"), "A correction");
  await page.getByRole("button", { name: "Send request" }).click();
  await expect(page.getByText("Tell us a little more")).toBeVisible();
  await page.getByLabel("Details").fill("My last name is spelled wrongly.");
  await page.getByRole("button", { name: "Send request" }).click();
  await expect(page.getByText(/Request PR-1042 received. We will answer by/)).toBeVisible();
  await expect(page.getByText(/PR-1042 · due/)).toBeVisible();

  await page.getByLabel("Email or phone").fill("ravi");
  await page.getByRole("button", { name: "Save nominee" }).click();
  await expect(page.getByText("Give an email address or a phone number")).toBeVisible();
  await page.getByLabel("Email or phone").fill("ravi@example.org");
  // The answer is put on the simulator while the nominee form is being filled in. It has to appear
  // after the save, without a reload by the test.
  privacy.answer("PR-1042", "It is corrected.");
  await page.getByRole("button", { name: "Save nominee" }).click();
  await expect(page.getByText("It is corrected.")).toBeVisible();
  expect(privacy.nominees.get(people.demo.demo)?.name).toBe("Ravi Rao");
  await page.getByRole("button", { name: "Remove" }).click();
  await expect(page.getByLabel("Full name")).toHaveValue("");

  const ai = page.getByRole("switch", { name: "AI features" });
  // The first attempt to change the consent fails. The switch must then still show on, as the
  // server has not taken the change; the second click meets a working server and turns it off.
  simulator.trouble.requests({ path: "/brand/api/privacy/consent", status: 500, times: 1 });
  await ai.click();
  await expect(page.getByText("The server had a problem.")).toBeVisible();
  await expect(ai).toBeChecked();
  await ai.click();
  await expect(page.getByText("AI features are off")).toBeVisible();
  await expect(ai).not.toBeChecked();
});
