import type { Simulator } from "../../area";
import type { Business } from "./company";
import { sees } from "../../entities";
import type { People } from "../people/people";

/** The places of the signed-in user and the areas in them. */
export function estate({ brand, caller }: Simulator, { company }: People, { assets }: Business) {
  brand.get("/api/estate/outline", (request) => {
    const account = caller(request);
    const places = company.sites.filter(({ id }) =>
      sees(account, { tenantId: company.tenantId, customerId: id }),
    );
    return request.json({
      places: places.map((place) => ({
        ...place,
        areas: [...assets.values()]
          .filter(({ customerId }) => customerId === place.id)
          .map(({ id, name, parentId }) => ({ id, name, parentId: parentId || null })),
      })),
    });
  });
}
