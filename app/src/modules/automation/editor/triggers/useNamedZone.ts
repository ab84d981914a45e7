import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { companyUsers, useViewer } from "@/core/navigation/access";
import { foreignZone } from "@/utils/zones";

/** The automation's time zone, if people could mistake it for that of their phone or company; undefined otherwise. */
export const useNamedZone = (zone: string): string | undefined => {
  const { data: companyZone } = useLoad({
    key: ["company", "zone"],
    async load({ backend }) {
      // Imported here, because the editor can open without it.
      const { CompanyApi } = await import("@/modules/company/CompanyApi");
      // A home has no company.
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
