#pragma once

/// The practice server's private key. The matching public key is built into the client, so that both work
/// together on one machine without configuration. The key is not secret: do not protect anything else with
/// it.
inline constexpr const char *PracticeKey = R"(-----BEGIN PRIVATE KEY-----
MIICeQIBADANBgkqhkiG9w0BAQEFAASCAmMwggJfAgEAAoGBANSHW2ZwyzwIoxZF
+cw0qxTjFC5kPhFdRpDFGsk+zvqgWbLWWNF2X0M/ieJoX+GYQpduzn12mnltVyW1
VwBxybE9hUP4B5CjlD90ITs19J1v+nkPHbC0xpDHkpeW5iOc5AWOYu1OJmDXxTmQ
JL1rGEOkwX4RzCghWQj7UocEbDwfAgMBAAECgYEAoVSC4Hec/1x7GIxT/Fy6xec+
yZyUtS++QmUtWTkRe5U/og8uawrVc8IG1FRw/FpNqpCVtQ3UY3rJ3bkTayX1ePBh
KYXmJG6RmMhXps7oCSefci2H8jUC9eDDUq3EgJHg4tL5dizkc+B6zHVk1VZm5MSI
9XNTVrSSkeJx4+S3zXkCQQD10ysp4br/7VG/2KnL82cw2WeIkx/mOGtdYuAD3ZJC
enY75WBqPoQmeiG/N4db5pgwTraZV8eVYx2GH3Cz3x4dAkEA3VNfd68g9ydA5F55
GjBD2+y7MazyQPI9ATSKppjUVvO2J0Tk2z9H2YZuEH3XX/ToKcdR9CVjcbxtnHvn
csxeawJBALrHFv28gHwiUkHlGqZXK2mnVg4kU1F2PsV28eSd/po6OAmsb8Rp+bjO
hUOnqlY+cBYMSJtcYc30wCL/Un+ooFUCQQCAMRUfllEKtjKw00NjdscnL7Ow7xIV
qfjJpOwV2HlMr7Y2goHnt3xfMqy3YpwHmSuLX0ZJmgpCSzhVpbKF3HdnAkEAwP7k
kOKuUuK9lP5uNF8BCZe1fW6qv0wqpm+eXXidi2y2rjj2c5SfroVYY28ExGUVZvuT
B2KCeeHwliHycGDGOA==
-----END PRIVATE KEY-----
)";
