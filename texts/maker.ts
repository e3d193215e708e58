/** What the texts tell about the maker and its web sites. */
export const maker = {
  domain: 'kelvora.example',
  registrationNumber: '000000',
  exampleEmail: 'moallem@kelvora.example',
  exampleEmailPelmar: 'moallem@pelmar.example',
}
