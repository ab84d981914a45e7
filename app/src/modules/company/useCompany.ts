import { useLogin } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "./CompanyApi";

/** The company's people, and among them the signed-in user. */
export const useCompany = () => {
  const selfId = useLogin(({ user }) => user?.id?.id);
  const company = useLoad({ key: companyKeys.people, load: ({ backend }) => CompanyApi.people(backend) });
  return { company, me: company.data?.users.find(({ userId }) => userId === selfId) };
};
