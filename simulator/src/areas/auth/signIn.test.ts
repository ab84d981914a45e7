/*
 * Runs the ways of signing in against a simulator over HTTP, as an app would use them: sessions
 * and their tokens, wrong passwords, QR codes, another provider, second factors, mailed links and
 * signing up. The tests move the simulator's clock instead of waiting, and read mails and text
 * messages from its outbox. Most steps depend on the ones before them within the same test.
 */
import { SignJWT } from "jose";
import { describe, expect, test } from "vitest";
import { ACCOUNTS, DEMO_PASSWORD } from "../../index";
import { simulatorForTests } from "../../testing";

const world = simulatorForTests();
const { get, post, signIn } = world;
const MINUTE = 60_000;

describe("a session", () => {
  test("lasts until its access token expires and goes on with the refresh token", async () => {
    const { body: pair } = await signIn();
    expect(await get("/api/auth/user", pair.token)).toMatchObject({
      status: 200,
      body: { email: ACCOUNTS.demo.email, authority: "CUSTOMER_USER" },
    });

    // Has to be longer than the life of the access token but within that of the refresh token.
    // Code 11 marks an expired token, in contrast to code 10 for one that is not accepted at all.
    world.simulator.clock.advance(151 * MINUTE);
    expect(await get("/api/auth/user", pair.token)).toMatchObject({ status: 401, body: { errorCode: 11 } });

    const { body: next } = await post("/api/auth/token", { refreshToken: pair.refreshToken });
    expect(await get("/api/auth/user", next.token)).toMatchObject({ status: 200 });
  });

  test("ends for both of its tokens at sign-out, and for every device with a new password", async () => {
    const { body: phone } = await signIn();
    // A second sign-in of the same user, to show that signing out on one device leaves the other
    // alone.
    const { body: tablet } = await signIn();
    await post("/api/auth/logout", undefined, phone.token);
    expect((await get("/api/auth/user", phone.token)).status).toBe(401);
    // The refresh token belongs to the same session, so it must not bring the signed-out device
    // back.
    expect((await post("/api/auth/token", { refreshToken: phone.refreshToken })).status).toBe(401);
    expect((await get("/api/auth/user", tablet.token)).status).toBe(200);

    const change = { currentPassword: DEMO_PASSWORD, newPassword: "Another-1-password" };
    const { body: changed } = await post("/api/auth/changePassword", change, tablet.token);
    // Even the session that asked for the change ends; the tokens in the reply take its place.
    expect((await get("/api/auth/user", tablet.token)).status).toBe(401);
    expect((await get("/api/auth/user", changed.token)).status).toBe(200);
  });

  test("refuses tokens that were altered, and refresh tokens in place of access tokens", async () => {
    const { body: pair } = await signIn("viewer");
    const [head, claims, signature] = pair.token.split(".");
    // Relies on the viewer's claims containing CUSTOMER_USER. Without it the replacement would
    // change nothing, and the token would still be valid.
    const forged = Buffer.from(claims!, "base64url").toString().replace("CUSTOMER_USER", "TENANT_ADMIN");
    const altered = `${head}.${Buffer.from(forged).toString("base64url")}.${signature}`;
    // Covers a changed claim under the old signature, a genuine token of the wrong kind, text
    // without the three parts of a token, and three parts that decode to nothing useful.
    for (const token of [altered, pair.refreshToken, "nonsense", "a.b.c"])
      expect(await get("/api/auth/user", token)).toMatchObject({ status: 401, body: { errorCode: 10 } });
  });
});

describe("signing in", () => {
  test("is put off after five wrong passwords, and locked after ten", async () => {
    const wrong = () => signIn("demo", "wrong");
    for (let i = 0; i < 5; i++) expect(await wrong()).toMatchObject({ status: 401, body: { errorCode: 10 } });
    // The right password this time: the wait holds for the account's next attempt, whatever is
    // entered.
    expect(await signIn()).toMatchObject({ status: 429, body: { errorCode: 33 } });
    world.simulator.clock.advance(MINUTE);
    // Brings the total to ten. The replies are not compared here, only the state they lead to.
    for (let i = 0; i < 5; i++) await wrong();
    // Without this minute the reply below could be the 429 of the wait rather than the lock.
    world.simulator.clock.advance(MINUTE);
    expect(await signIn()).toMatchObject({
      status: 401,
      body: { message: expect.stringContaining("locked") },
    });
  });

  test("tells an expired password from a wrong one", async () => {
    // The password is right but too old, which code 15 tells apart from the 10 of a wrong one.
    expect(await signIn("expired")).toMatchObject({ status: 401, body: { errorCode: 15 } });
  });

  test("lets a suspended user into the platform, not into the brand backend", async () => {
    const { body: pair } = await signIn("suspended");
    expect((await get("/api/auth/user", pair.token)).status).toBe(200);
    // The brand backend answers in its own form, with an error name instead of an errorCode.
    expect(await get("/brand/api/anything", pair.token)).toEqual({
      status: 401,
      body: { error: "account_suspended" },
    });
  });

  test("works once with the secret of a QR code", async () => {
    const { body: code } = await post("/simulator/qr", { email: ACCOUNTS.demo.email });
    const { body: pair } = await get(`/api/noauth/qr/${code.secret}`);
    expect((await get("/api/auth/user", pair.token)).status).toBe(200);
    // The same secret again finds nothing, as the first use took it.
    expect((await get(`/api/noauth/qr/${code.secret}`)).status).toBe(404);
  });

  test("through another provider comes back to the app with tokens and the app's own state", async () => {
    // Must equal the secret that the simulator under test was given, or every request would be
    // refused as unsigned.
    const key = new TextEncoder().encode("simulator-oauth-secret");
    // The two minutes count from the real time, while the provider compares with the simulator's
    // clock, so that clock must not have run further ahead than this.
    const signed = await new SignJWT({ callback: "kestrin-sign-in://done", state: "s-1" })
      .setProtectedHeader({ alg: "HS512" })
      .setExpirationTime("2m")
      .sign(key);
    const query = "/api/noauth/mobile?pkgName=com.kestrin.app&platform=ANDROID";
    const { body: app } = await get(query);
    // Takes the provider's path from the app's own settings, as the app does, rather than writing
    // it out.
    const address = `${world.simulator.url}${app.oAuth2ClientLoginInfos[0]?.url}`;

    const page = await (await fetch(`${address}?request=${signed}`)).text();
    expect(page).toContain("Continue");
    // The signed request is sent a second time, because the server keeps nothing between showing
    // the page and receiving the answer.
    const body = new URLSearchParams({ request: signed, answer: "continue" });
    // The redirect leads to the app's own scheme, which fetch cannot open, so it is left
    // unfollowed and its Location header is read.
    const reply = await fetch(address, { method: "POST", body, redirect: "manual" });
    const back = new URL(reply.headers.get("location") ?? "");
    expect(back.protocol).toBe("kestrin-sign-in:");
    expect(back.searchParams.get("state")).toBe("s-1");
    expect((await get("/api/auth/user", back.searchParams.get("accessToken") ?? "")).status).toBe(200);

    // Cutting off the last four characters damages the signature, not the claims.
    expect((await fetch(`${address}?request=${signed.slice(0, -4)}`)).status).toBe(400);
  });
});

describe("the second factor", () => {
  test("must be passed before anything else, with a right code", async () => {
    const { body: first } = await signIn("secondFactor");
    expect(first.scope).toBe("PRE_VERIFICATION_TOKEN");
    // 403 and not 401: the token is genuine, but good for nothing except the second factor.
    expect((await get("/api/auth/user", first.token)).status).toBe(403);

    // Reads what the user's phone would show; the TOTP code is computed for the simulator's
    // present time.
    const { body: codes } = await get(`/simulator/codes?email=${ACCOUNTS.secondFactor.email}`);
    const check = (code: string) =>
      post(
        `/api/auth/2fa/verification/check?providerType=TOTP&verificationCode=${code}`,
        undefined,
        first.token,
      );
    // A wrong code does not end the first session, so the next check can use the same token.
    expect((await check("12345")).status).toBe(400);
    const { body: pair } = await check(codes.TOTP);
    expect((await get("/api/auth/user", pair.token)).status).toBe(200);
    // 401 and not 400: the first session ended with the successful check, so the code is not even
    // looked at.
    expect((await check(codes.TOTP)).status).toBe(401);
  });

  test("is set up where the account needs it, by a code sent to the phone", async () => {
    const { body: first } = await signIn("setUp");
    expect(first.scope).toBe("MFA_CONFIGURATION_TOKEN");
    const path = "/api/2fa/account/config";
    // Generating saves nothing, so the config from this reply has to be sent back in each of the
    // following steps.
    const { body: config } = await post(`${path}/generate?providerType=SMS`, undefined, first.token);
    await post(`${path}/submit`, config, first.token);
    // No time has passed on the simulator's clock, so the 30 seconds between two codes are not
    // over.
    expect((await post(`${path}/submit`, config, first.token)).status).toBe(429);
    const [message] = world.simulator.world.outbox.to(ACCOUNTS.setUp.phone);
    // The first method becomes the default without being asked to, because generate proposed it
    // so.
    expect((await post(`${path}?verificationCode=${message?.code}`, config, first.token)).body).toMatchObject(
      {
        configs: { SMS: { useByDefault: true } },
      },
    );
    // With a method in place the account no longer has to set one up, but has to enter a code.
    expect((await signIn("setUp")).body.scope).toBe("PRE_VERIFICATION_TOKEN");
  });
});

describe("a forgotten password", () => {
  test("is replaced through the link in the mail, which works once", async () => {
    const { email } = ACCOUNTS.demo;
    await post("/api/noauth/resetPasswordByEmail", { email });
    const link = world.simulator.world.outbox.to(email)[0]?.link ?? "";
    // Opening the page does not use the link up; only a successful change does.
    expect(await (await fetch(link)).text()).toContain("New password");

    const resetToken = new URL(link).searchParams.get("resetToken");
    const reset = (password: string) => post("/api/noauth/resetPassword", { resetToken, password });
    // A password that breaks the rules leaves the link valid, which the next line depends on.
    expect(await reset("short")).toMatchObject({ status: 400, body: { errorCode: 45 } });
    expect((await reset("New-password-2")).status).toBe(200);
    // The password would be fine; it is the link that is gone.
    expect((await reset("New-password-3")).status).toBe(404);
    expect((await signIn("demo", "New-password-2")).status).toBe(200);
  });

  test("looks the same for an address without an account", async () => {
    expect((await post("/api/noauth/resetPasswordByEmail", { email: "nobody@kestrin.example" })).status).toBe(
      200,
    );
    // Counts on an outbox that is empty when the test starts. The status alone would not show that
    // no mail went out.
    expect(world.simulator.world.outbox.to()).toEqual([]);
  });
});

test("a business that signs up gets in once it is approved", async () => {
  const email = "new@kestrin.example";
  const form = {
    kind: "business",
    firstName: "Noa",
    lastName: "Berg",
    company: "Berg",
    email,
    phone: "+4915550199",
  };
  expect((await post("/brand/api/signup", form)).body).toEqual({ pending: true });
  // Before the approval, asking for a password mail gets the usual reply but must not give a way
  // in.
  await post("/api/noauth/resetPasswordByEmail", { email });
  expect(world.simulator.world.outbox.to(email)).toEqual([]);

  await post("/simulator/approve", { email });
  // The approval itself sends the activation mail, so no further request is needed.
  const link = world.simulator.world.outbox.to(email)[0]?.link ?? "";
  const activateToken = new URL(link).searchParams.get("activateToken");
  // An activation sent as JSON answers with tokens, so the new user is signed in without entering
  // the password again.
  const { body: pair } = await post("/api/noauth/activate", { activateToken, password: "Berg-password-1" });
  expect((await get("/api/auth/user", pair.token)).body).toMatchObject({ email });
});
