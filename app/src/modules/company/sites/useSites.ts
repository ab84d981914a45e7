import { useServices } from "@/core/context/services";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "../CompanyApi";

export const useSites = (enabled = true) => {
  const { backend } = useServices();
  return useLoad({ key: companyKeys.sites, load: () => CompanyApi.sites(backend), every: rarely, enabled });
};
