/*
 * Lists ready-made templates and installs one for a device the caller names. Whether the template
 * has a trigger decides the path: with one it becomes an automation through automations.create,
 * without one a scene that is stored in scenes directly. Both routes demand the module.templates
 * entitlement, and installing demands device.control as well.
 */
import type { Context } from "hono";
import { bodyOf, notFound } from "../../area";
import { toText } from "../../json";
import type { Automations } from "../automation";
import type { World } from "../automation/automation";
import { readScene } from "../scenes/scenes";
import { type Template, TEMPLATES } from "./templates";

const needsLocation = ({ trigger }: Template) => trigger?.type === "sun" || trigger?.type === "weather";

/** Templates for automations and scenes. Installing one creates a real one; an automation is turned off at first. */
export function marketplaceArea(world: World & { automations: Automations }) {
  const { automations, brand, caller, devices, entitlements, random, scenes } = world;
  const shopper = (request: Context) => entitlements.demand(caller(request), "module.templates");

  brand.get("/api/templates", (request) => {
    shopper(request);
    const templates = TEMPLATES.map((template) => {
      const { id, category, name, trigger } = template;
      return {
        id,
        category,
        name,
        kind: trigger ? "automation" : "scene",
        needsLocation: needsLocation(template),
      };
    });
    return request.json({ templates });
  });

  brand.post("/api/templates/:id/install", async (request) => {
    const account = entitlements.demand(shopper(request), "device.control");
    const template = TEMPLATES.find(({ id }) => id === request.req.param("id"));
    if (!template) throw notFound();
    const { deviceId, name = template.name, tz, lat, lng } = await bodyOf(request);
    const deviceName = devices.get(account, toText(deviceId)).record.name;
    const { trigger, conditions } = template;
    // Device actions are copied before they are aimed at the chosen device, because TEMPLATES is
    // shared by all installs and must stay as it is.
    const actions = template.actions.map((action) =>
      action.type === "device" ? { ...action, deviceId, deviceName } : action,
    );

    if (!trigger) {
      const { tenantId, customerId, userId: authorId } = account;
      // The id and the ownership follow the spread, so they win over fields of the same name from
      // readScene.
      const scene = { ...readScene({ name, actions }), id: random.uuid(), tenantId, customerId, authorId };
      scenes.all().set(scene.id, scene);
      return request.json({ installed: "scene", id: scene.id }, 201);
    }
    // Spreading false adds nothing, so a trigger only gets the fields its type needs: a sun
    // trigger gets lat and lng, a device trigger gets deviceId.
    const aimed = {
      ...trigger,
      ...(needsLocation(template) && { lat, lng }),
      ...(trigger.type === "device" && { deviceId }),
    };
    const sent = { name, kind: trigger.type, tz, trigger: aimed, conditions, actions };
    return request.json(
      { installed: "automation", id: automations.create(account, sent, { enabled: false }).id },
      201,
    );
  });

  return {};
}
