/*
 * Serves the company's profile and its two-step sign-in policy through two GET and two PUT routes.
 * Reading takes a member of the company; a PUT first passes staff.demandChange, which also refuses
 * while the demo switch is on. The profile is one object in memory that the PUT changes in place
 * and the function returns, so its holder sees later edits. Both PUT routes write to the company
 * log before they reply.
 */
import { type Account, bodyOf, BrandRefusal } from "../../area";
import type { Ground } from "../../ground";

const LONGEST = 120;

const isTimeZone = (timeZone: string) => {
  try {
    // The constructor throws for a time zone it doesn't know, so reaching the end of this line
    // already means the zone is valid.
    return Boolean(new Intl.DateTimeFormat("en", { timeZone }));
  } catch {
    return false;
  }
};

/** The rule for a value, and the code of the refusal if it is violated. */
const RULES: Record<string, [code: string, holds: (value: string) => boolean]> = {
  email: ["email_invalid", (value) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(value)],
  phone: ["phone_invalid", (value) => /^[\d +()-]+$/.test(value)],
  zip: ["zip_invalid", (value) => /^[\p{L}\d -]+$/u.test(value)],
  timezone: ["timezone_invalid", isTimeZone],
};

/** The company's profile, and its demand for two-step sign-in. */
export function companySettingsArea(world: Ground) {
  const { brand, caller, people, staff, company, companyLog, gate, secondFactor } = world;
  const profile: Record<string, string | null> = {
    name: staff.company.name,
    email: "office@harbour-foods.example",
    phone: "+91 55501 00100",
    address: "3 Quay Street",
    address2: null,
    city: "Port Neelam",
    state: null,
    zip: "440001",
    country: "India",
    timezone: "Asia/Kolkata",
  };

  // Trims the text and returns null if nothing is left, so "  " clears an address. The name is the
  // exception: blank, it is refused. A blank value skips the pattern in RULES, so the email may be
  // emptied but not malformed.
  const checked = (key: string, value: unknown) => {
    if (value !== null && typeof value !== "string") throw new BrandRefusal(400, "field_text");
    const text = value?.trim() ?? "";
    if (key === "name" && !text) throw new BrandRefusal(400, "company_name");
    if (text.length > LONGEST) throw new BrandRefusal(400, "field_long", { max: LONGEST });
    const rule = RULES[key];
    if (text && rule && !rule[1](text)) throw new BrandRefusal(400, rule[0]);
    // Leaves out the main site's customer, which bears the company's own name; otherwise saving
    // the profile with its name unchanged would be refused as taken.
    const others = [...company.customers.values()].filter(({ id }) => id !== people.company.customerId);
    if (key === "name" && others.some(({ title }) => title === text))
      throw new BrandRefusal(409, "company_name_taken", { name: text });
    return text || null;
  };

  const profileJson = (account: Account) => ({
    profile,
    canEdit: staff.manages(account),
    contactAvailable: true,
  });

  const securityJson = (account: Account) => ({
    require2fa: gate.requiresSecondFactor(),
    available: true,
    canEdit: staff.manages(account),
    meEnabled: secondFactor.isOn(people.userOf(account)),
  });

  brand.get("/api/company/profile", (request) =>
    request.json(profileJson(staff.demandMember(caller(request)))),
  );

  brand.put("/api/company/profile", async (request) => {
    const by = staff.demandChange(caller(request));
    const body = await bodyOf(request);
    // Fields absent from the body keep their values, and keys that the profile doesn't have are
    // ignored.
    const keys = Object.keys(profile).filter((key) => key in body);
    // The values are all checked before the first is assigned, so one refusal leaves the whole
    // profile as it was.
    Object.assign(profile, Object.fromEntries(keys.map((key) => [key, checked(key, body[key])])));
    // The name can't be null here, because checked refuses a blank one. This keeps the copy that
    // staff holds in step.
    staff.company.name = profile.name!;
    companyLog.record({ by, category: "settings", summary: "changed the company profile", details: keys });
    return request.json(profileJson(by));
  });

  brand.get("/api/company/security", (request) =>
    request.json(securityJson(staff.demandMember(caller(request)))),
  );

  brand.put("/api/company/security", async (request) => {
    const by = staff.demandChange(caller(request));
    // Anything but a literal true, even a missing field or the text "true", turns the demand off.
    const required = (await bodyOf(request)).require2fa === true;
    gate.requireSecondFactor(required);
    const summary = `${required ? "required" : "stopped requiring"} two-step sign-in`;
    companyLog.record({ by, category: "settings", summary });
    return request.json(securityJson(by));
  });

  return { companyProfile: profile };
}
