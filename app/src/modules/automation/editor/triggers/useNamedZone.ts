import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { companyUsers, useViewer } from "@/core/navigation/access";
import { foreignZone } from "@/utils/zones";

/** The zone of an automation's hours, where people may take them for those of their phone or of their company. */
export const useNamedZone = (zone: string): string | undefined => {
  const { data: companyZone } = useLoad({
    key: ["company", "zone"],
    async load({ backend }) {
      // The editor opens without it.
      const { CompanyApi } = await import("@/modules/company/CompanyApi");
      // A home has none.
      return CompanyApi.profile(backend).then(
        ({ values }) => values.timezone,
        () => "",
      );
    },
    every: rarely,
    enabled: companyUsers(useViewer()),
  });
  return foreignZone(zone) ?? (companyZone && companyZone !== zone ? zone.replaceAll("_", " ") : undefined);
};
