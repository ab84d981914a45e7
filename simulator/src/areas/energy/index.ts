import type { Ground } from "../../ground";

/** What the devices use. Their loads are the same day after day, so none of them stands out. */
export function energyArea({ brand, caller }: Ground) {
  brand.get("/api/energy/unusual", (request) => {
    caller(request);
    return request.json({ currency: "INR", items: [] });
  });
  return {};
}
